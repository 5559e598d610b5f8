/** Renders nothing, because only Android has a navigation bar with buttons. */
export const NavBarButtons = (_props: {style: 'light' | 'dark'}) => null;
