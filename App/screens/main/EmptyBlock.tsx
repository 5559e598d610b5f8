import {View} from 'react-native';

/** Rendered for a block without content. Removes the gap that the page leaves below each block. */
export const EmptyBlock = () => <View style={{marginBottom: -32}} />;
