import type {Item} from 'App/api/records/item';
import {Mature} from 'App/components/icons';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {getStretchedStyle} from 'App/helpers/item/items';
import {getItemPhoto} from 'App/helpers/item/photos';
import {Colors} from 'App/theme/Colors';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';

type ItemPhotoProps = {
  item: Item;
  /** Higher than wide. */
  isStretched?: boolean;
  /** Hides what the buyer isn't known to be old enough for. */
  isVeiled?: boolean;
};

/** The one photo of a card, as wide as its place. */
export const ItemPhoto = ({item, isStretched, isVeiled}: ItemPhotoProps) => {
  const isDarkMode = useIsDarkMode();
  const styles = getStyles(isDarkMode);
  return (
    <ImageWithErrorHandler
      source={{uri: getItemPhoto(item)}}
      style={[styles.photo, isStretched && getStretchedStyle(isDarkMode)]}
      hideBackground={isVeiled}
      isRounded
    >
      {isVeiled && (
        <View style={styles.veil}>
          <Mature size={80} color={Colors.grey38} />
        </View>
      )}
    </ImageWithErrorHandler>
  );
};

const getStyles = themed(isDarkMode => ({
  photo: {width: '100%', aspectRatio: 1},
  veil: {
    position: 'absolute',
    width: '100%',
    height: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: isDarkMode ? Colors.darkSurface : Colors.grey8,
  },
}));
