import {useState} from 'react';
import {type ImageStyle, type StyleProp, StyleSheet, View} from 'react-native';
import {CachingImage} from './CachingImage';

type NoFlickerImageProps = {
  uris: readonly string[];
  /** The one to show. */
  index: number;
  /** All are there, except those that can't be had. */
  onReady: () => void;
  style?: StyleProp<ImageStyle>;
};

/** One of several pictures. All lie in its place already: another one shows without a gap. */
export const NoFlickerImage = ({uris, index, onReady, style}: NoFlickerImageProps) => {
  const [ended] = useState(() => new Set<number>());
  return (
    <View style={style}>
      {uris.map((uri, place) => (
        <CachingImage
          // biome-ignore lint/suspicious/noArrayIndexKey: a series may name a picture twice
          key={place}
          source={{uri}}
          contentFit="contain"
          testID={`frame-${place}`}
          style={[StyleSheet.absoluteFill, place !== index && styles.hidden]}
          onLoadEnd={() => {
            ended.add(place);
            if (ended.size === uris.length) {
              onReady();
            }
          }}
        />
      ))}
    </View>
  );
};

const styles = StyleSheet.create({hidden: {opacity: 0}});
