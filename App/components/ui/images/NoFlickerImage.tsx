import {useState} from 'react';
import {type ImageStyle, type StyleProp, StyleSheet, View} from 'react-native';
import {CachingImage} from './CachingImage';

type NoFlickerImageProps = {
  uris: readonly string[];
  /** Index of the visible picture. */
  index: number;
  /** Called when all pictures have loaded or failed. */
  onReady: () => void;
  style?: StyleProp<ImageStyle>;
};

/**
 * Shows one of several pictures. All of them are rendered on top of each other, so that switching
 * doesn't flicker.
 */
export const NoFlickerImage = ({uris, index, onReady, style}: NoFlickerImageProps) => {
  const [finished] = useState(() => new Set<number>());
  return (
    <View style={style}>
      {uris.map((uri, pictureIndex) => (
        <CachingImage
          // biome-ignore lint/suspicious/noArrayIndexKey: the list may contain a picture twice
          key={pictureIndex}
          source={{uri}}
          contentFit="contain"
          testID={`frame-${pictureIndex}`}
          style={[StyleSheet.absoluteFill, pictureIndex !== index && styles.hidden]}
          onLoadEnd={() => {
            finished.add(pictureIndex);
            if (finished.size === uris.length) {
              onReady();
            }
          }}
        />
      ))}
    </View>
  );
};

const styles = StyleSheet.create({hidden: {opacity: 0}});
