import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {FText} from 'App/components/ui/text/FText';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';

type WishCollectionPhotosProps = {photos: readonly string[]; itemsCount?: number | null};

const PLACES = 4;
const MANY = 100;

/** First few items of a collection. If there are more, the last tile shows their number. */
export const WishCollectionPhotos = ({photos, itemsCount}: WishCollectionPhotosProps) => {
  const styles = useStyles();
  const count = itemsCount ?? 0;
  const hasMore = count > PLACES && photos.length >= PLACES;
  const visiblePhotos = photos.slice(0, hasMore ? PLACES - 1 : PLACES);
  return (
    <View style={styles.row}>
      {visiblePhotos.map((uri, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two photos can be the same, and they have no state
        <View key={index} style={styles.photo}>
          <ImageWithErrorHandler source={{uri}} style={styles.picture} />
        </View>
      ))}
      {hasMore && (
        <View style={[styles.photo, styles.more]}>
          <FText style={styles.count}>
            {count < MANY ? `+${count - visiblePhotos.length}` : '99+'}
          </FText>
        </View>
      )}
    </View>
  );
};

const OVERLAP = 8;

const useStyles = themed(theme => ({
  row: {flexDirection: 'row', paddingRight: OVERLAP},
  photo: {
    width: 36,
    height: 36,
    marginRight: -OVERLAP,
    borderRadius: 8,
    borderWidth: 2,
    borderColor: theme.control,
    overflow: 'hidden',
  },
  picture: {width: '100%', aspectRatio: 1},
  more: {
    width: 40,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: theme.cardSecondary,
  },
  count: {...Fonts.type.bold14, color: theme.isDarkMode ? Colors.white : Colors.grey38},
}));
