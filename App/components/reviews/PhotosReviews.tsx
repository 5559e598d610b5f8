import {ListCarousel} from 'App/components/ui/carousel/ListCarousel';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {Separator} from 'App/components/ui/layout/Separator';
import {FText} from 'App/components/ui/text/FText';
import {deviceConfig} from 'App/config/deviceConfig';
import {useAppSelector} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import {selectPhotosReviews} from 'App/store/catalog/reviews';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';

const IMAGE_SIZE = deviceConfig.isTablet ? 196 : 160;
const MARGIN_RIGHT = 16;

export const PhotosReviews = ({itemId}: {itemId: number}) => {
  const styles = useStyles();
  const photos = useAppSelector(state => selectPhotosReviews(state, itemId));
  return photos.length ? (
    <View style={styles.block}>
      <Separator />
      <FText style={styles.title} accessibilityRole="header">
        Фотографии покупателей
      </FText>
      <ListCarousel
        data={photos}
        style={styles.strip}
        contentContainerStyle={ApplicationStyles.layoutPadding}
        testID="scrollPhotosReviews"
        renderItem={({id, src}, index, isLast) => (
          <TouchableOpacity
            style={!isLast && styles.gap}
            onPress={() => getInstance()?.push('PhotosReviews', {itemId, initialPhotoIndex: index})}
            accessibilityRole="button"
            accessibilityLabel={`Фото ${index + 1}`}
            testID={`photoReview-${id}`}
          >
            <ImageWithErrorHandler
              source={{uri: src}}
              style={styles.photo}
              resizeMode="contain"
              hideBackground
            />
          </TouchableOpacity>
        )}
      />
    </View>
  ) : null;
};

const useStyles = themed(theme => ({
  block: {gap: 12, paddingBottom: 16},
  title: {...Fonts.type.bold16, ...ApplicationStyles.layoutPadding, color: theme.text},
  strip: {paddingHorizontal: 0, backgroundColor: undefined},
  gap: {marginRight: MARGIN_RIGHT},
  photo: {
    width: IMAGE_SIZE,
    height: IMAGE_SIZE,
    borderRadius: 4,
    backgroundColor: theme.backgroundSecondary,
  },
}));
