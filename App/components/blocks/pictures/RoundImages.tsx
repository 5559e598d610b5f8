import type {ServerStyle} from 'App/api/records/block';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {getTransformBlockStyle} from 'App/helpers/block/serverStyles';
import {toAbsoluteLink} from 'App/helpers/navigation/links';
import {toList, toText} from 'App/helpers/server/coerce';
import {Colors} from 'App/theme/Colors';
import {StyleSheet, View} from 'react-native';

type RoundImagesProps = {
  images?: readonly string[];
  isMedium?: boolean;
  blockStyle?: ServerStyle;
};

export const RoundImages = ({images, isMedium, blockStyle}: RoundImagesProps) => {
  const [size, overlap] = isMedium ? [40, 12] : [52, 24];
  return (
    <View style={[styles.row, getTransformBlockStyle(blockStyle)]}>
      {toList(images).map((image, index) => (
        <View
          // biome-ignore lint/suspicious/noArrayIndexKey: images may repeat, and they have no state
          key={index}
          style={[styles.frame, {borderWidth: isMedium ? 1 : 2, marginLeft: index ? -overlap : 0}]}
        >
          <ImageWithErrorHandler
            source={{uri: toAbsoluteLink(toText(image))}}
            style={{width: size, height: size}}
          />
        </View>
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  row: {flexDirection: 'row', justifyContent: 'flex-end'},
  frame: {
    overflow: 'hidden',
    borderRadius: 99999,
    borderColor: Colors.white,
    backgroundColor: Colors.white,
  },
});
