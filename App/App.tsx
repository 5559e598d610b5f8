import {View} from 'react-native';

export const App = () => <View testID="app" />;
