/**
 * Sets the colour of the buttons in Android's navigation bar. Other platforms have no such buttons.
 */
export const NavBarButtons = (_props: {style: 'light' | 'dark'}) => null;
