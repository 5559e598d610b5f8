export {NavigationBar as NavBarButtons} from 'expo-navigation-bar';
