/** The buttons in Android's lower bar. Only there they have a colour that the app has to choose. */
export const NavBarButtons = (_props: {style: 'light' | 'dark'}) => null;
