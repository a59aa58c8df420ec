# `play --install-icon` and `--remove-icon`: the game's entry in the user's application menu. Started from the
# project's folder.
# shellcheck shell=bash

menu_data=${XDG_DATA_HOME:-$HOME/.local/share}
menu_entry=$menu_data/applications/armoured-train.desktop
menu_icon=$menu_data/icons/hicolor/scalable/apps/armoured-train.svg

# Menus read these lists again when they change.
refresh_menu() {
  touch "$menu_data/icons/hicolor" 2>/dev/null
  command -v update-desktop-database >/dev/null && update-desktop-database -q "$menu_data/applications"
  command -v gtk-update-icon-cache >/dev/null && gtk-update-icon-cache -qtf "$menu_data/icons/hicolor" 2>/dev/null
  return 0
}

install_icon() {
  local program=$PWD/play
  program=${program//%/%%}
  # Quoted for the command line, then once more for the file.
  program=$(sed 's/[\\"`$]/\\&/g; s/\\/\\\\/g' <<<"$program")
  mkdir -p "$(dirname "$menu_entry")" "$(dirname "$menu_icon")" &&
    cp Assets/Art/Interface/parts/app-icon.svg "$menu_icon" &&
    cat >"$menu_entry" <<END || return 1
[Desktop Entry]
Type=Application
Name=Armoured Train
Comment=Drive a train with weapons on its roof through the wasteland
Exec="$program" --from-menu
Icon=armoured-train
StartupWMClass=armoured-train
Terminal=false
Categories=Game;ActionGame;
END
  refresh_menu
  echo "Armoured Train is in your application menu. ./play --remove-icon takes it out."
}

remove_icon() {
  rm -f "$menu_entry" "$menu_icon" || return 1
  refresh_menu
  echo "Armoured Train is no longer in your application menu."
}
