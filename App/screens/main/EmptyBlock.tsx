import {View} from 'react-native';

/** Stands for a block that has nothing to show, and takes back the room that the page leaves below it. */
export const EmptyBlock = () => <View style={{marginBottom: -32}} />;
