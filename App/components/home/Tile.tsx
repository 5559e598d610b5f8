import type {Item} from 'App/api/records/item';
import {PhotoStrip} from 'App/components/items/PhotoStrip';
import {FText} from 'App/components/ui/FText';
import {DescriptionFadeOut} from 'App/components/ui/text/DescriptionFadeOut';
import {deviceConfig} from 'App/config/deviceConfig';
import type {ActiveRoute} from 'App/helpers/navigationState';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {memo} from 'react';
import {TouchableOpacity, View} from 'react-native';

type TileProps = {
  item: Item;
  /** Its place in the grid, from 0. */
  index: number;
  testID: string;
  route?: ActiveRoute;
  algo?: string;
  isStretched?: boolean;
  isDarkMode: boolean;
  isConnected: boolean;
  /** The position counts from 1. */
  onPress: (position: number, itemId: number, itemSid?: number) => void;
  onWishPress: (item: Item) => void;
};

/** An item of a block on the home page. */
export const Tile = memo((props: TileProps) => {
  const {item, index, testID, isDarkMode, isStretched} = props;
  const {id, sid, name = '', photos, image, imageSrc} = item;
  const styles = getStyles(isDarkMode);

  return (
    <TouchableOpacity
      style={styles.tile}
      activeOpacity={1}
      onPress={() => props.onPress(index + 1, id, sid)}
      accessibilityLabel={name}
      testID={`tilesItem-${testID}`}
    >
      <PhotoStrip
        photos={photos?.length ? photos : [image || imageSrc || '']}
        itemId={id}
        listType="mainScreen"
        isStretched={isStretched}
        testID={`tileImage-${testID}`}
      />
      <View style={styles.nameBox}>
        <FText
          style={styles.name}
          numberOfLines={2}
          ellipsizeMode={deviceConfig.isIOS ? 'clip' : 'tail'}
          testID={`tileName-${testID}`}
        >
          {name}
        </FText>
        <DescriptionFadeOut isDarkMode={isDarkMode} />
      </View>
    </TouchableOpacity>
  );
});

const getStyles = themed(isDarkMode => ({
  tile: {flex: 1},
  nameBox: {height: 40},
  name: {...Fonts.type.base14, color: isDarkMode ? Colors.white : Colors.grey87},
}));
