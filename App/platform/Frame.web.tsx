import {StyleSheet, View} from 'react-native';
import type {FrameProps} from './Frame';

export const Frame = ({uri, title, style, onLoadEnd}: FrameProps) => (
  <View style={style}>
    <iframe
      src={uri}
      title={title}
      sandbox="allow-scripts allow-same-origin"
      onLoad={onLoadEnd}
      style={FILLING}
    />
  </View>
);

const FILLING = StyleSheet.flatten({width: '100%', height: '100%', borderWidth: 0}) as object;
