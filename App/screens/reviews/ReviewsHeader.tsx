import type {Item} from 'App/api/records/item';
import {PhotosReviews} from 'App/components/reviews/PhotosReviews';
import {StarRating} from 'App/components/reviews/StarRating';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {Separator} from 'App/components/ui/layout/Separator';
import {FText} from 'App/components/ui/text/FText';
import {getItemPhotoUrl} from 'App/helpers/item/photos';
import {getItemRating} from 'App/helpers/item/ratings';
import {LAYOUT_INDENT, STRETCHED_ASPECT_RATIO} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';

export const ReviewedItemBar = ({item}: {item: Partial<Item>}) => {
  const styles = useStyles();
  const aspectRatio = item.hasStretchedPhoto ? STRETCHED_ASPECT_RATIO : 1;
  return (
    <View style={styles.bar}>
      <ImageWithErrorHandler
        source={{uri: getItemPhotoUrl(item)}}
        style={[styles.photo, {aspectRatio}]}
      />
      <FText style={styles.name} numberOfLines={2}>
        {item.name}
      </FText>
    </View>
  );
};

type RatingSummaryProps = {
  item: Partial<Item>;
  itemId: number;
  /** Whether the photos have loaded in time to render without shifting the reviews. */
  arePhotosInTime: boolean;
};

export const RatingSummary = ({item, itemId, arePhotosInTime}: RatingSummaryProps) => {
  const styles = useStyles();
  const {average} = getItemRating(item);
  return (
    <>
      <View style={styles.rating}>
        <FText style={styles.average}>{Number(average.toFixed(1))}</FText>
        <StarRating average={average} />
      </View>
      {arePhotosInTime && <PhotosReviews itemId={itemId} />}
      <Separator />
    </>
  );
};

const useStyles = themed(theme => ({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 12,
    paddingVertical: 16,
    paddingHorizontal: LAYOUT_INDENT,
  },
  photo: {width: 40, borderRadius: 4},
  name: {...Fonts.type.bold14, flex: 1, color: theme.text},
  rating: {alignItems: 'center', paddingVertical: 16},
  average: {...Fonts.type.bold32, color: theme.text},
}));
