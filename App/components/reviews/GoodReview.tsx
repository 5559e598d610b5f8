import type {EvaluationItem} from 'App/api/records/review';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {pluralize} from 'App/helpers/text/plurals';
import {getInstance} from 'App/navigation/navigationHandle';
import {stuffActions} from 'App/store/stuff';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useState} from 'react';
import {type DimensionValue, TouchableOpacity, View} from 'react-native';
import {EllipseImages} from './EllipseImages';
import {StarRating} from './StarRating';

/** Maximum number of cards. If there are more items, the last card stands for the rest. */
export const MAX_ITEMS_COUNT = 3;
/** Number of photos on the last card if it also shows how many more items there are. */
const MAX_PHOTOS_COUNT = 2;

/**
 * Rating that the user has chosen before they write the review. Cleared when they return, because
 * they may not have sent the review.
 */
const useRating = () => {
  const [rating, setRating] = useState(0);
  const isFocused = useIsScreenFocused();
  const [wasFocused, setWasFocused] = useState(isFocused);
  if (isFocused !== wasFocused) {
    setWasFocused(isFocused);
    if (isFocused) {
      setRating(0);
    }
  }
  return [rating, setRating] as const;
};

/** Card of a bought item. Pressing a star opens the review form with this rating. */
export const GoodReview = ({item, width}: {item: EvaluationItem; width?: DimensionValue}) => {
  const styles = useStyles();
  const [rating, setRating] = useRating();
  const open = (stars: number) => {
    setRating(stars);
    // A claim that the user starts from the review form opens in the profile tab.
    getInstance()?.push('CreateReview', {item, rating: stars, addTabProfileToClaim: true});
  };
  return (
    <TouchableOpacity
      style={[styles.card, {width}]}
      onPress={() => open(0)}
      // Don't make the card itself accessible: screen readers find the stars inside, which open the
      // same form.
      accessible={false}
      focusable={false}
      testID={`goodReview-${item.itemId}`}
    >
      <ImageWithErrorHandler source={{uri: item.imgUrl}} style={styles.photo} />
      <View style={styles.texts}>
        <FText style={styles.title}>Как вам покупка?</FText>
        <FText style={styles.name} numberOfLines={1}>
          {item.name}
        </FText>
        <StarRating
          average={rating}
          onPress={open}
          label={item.name}
          starSize={24}
          starStyle={styles.star}
        />
      </View>
    </TouchableOpacity>
  );
};

type OtherItemsProps = {
  /** Number of items without a card of their own. */
  sizeItems: number;
  images: (string | undefined)[];
};

/** Card for the bought items without a card of their own. Opens a sheet with all items. */
export const OtherItems = ({sizeItems, images}: OtherItemsProps) => {
  const dispatch = useAppDispatch();
  const styles = useStyles();
  const showAll = () => {
    dispatch(stuffActions.showSwipeModal('RateItems', {isProfile: true}));
  };
  // The number of hidden photos takes up the space of one photo, so don't hide only one.
  const hasHiddenPhotos = sizeItems > MAX_PHOTOS_COUNT + 1;
  const items = `${sizeItems} ${pluralize(sizeItems, 'товар', 'товара', 'товаров')}`;
  return (
    <TouchableOpacity
      style={styles.card}
      onPress={showAll}
      accessibilityRole="button"
      testID="otherGoods"
    >
      <EllipseImages
        images={hasHiddenPhotos ? images.slice(0, MAX_PHOTOS_COUNT) : images}
        withAll={hasHiddenPhotos}
        sizeItems={sizeItems - MAX_PHOTOS_COUNT}
      />
      <FText style={styles.title} numberOfLines={2}>
        {`Еще ${items}\n${pluralize(sizeItems, 'ждет', 'ждут', 'ждут')}\u00a0отзыва`}
      </FText>
    </TouchableOpacity>
  );
};

const useStyles = themed(theme => ({
  card: {
    ...ApplicationStyles.shadow,
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 12,
    padding: 12,
    borderRadius: 8,
    backgroundColor: theme.card,
  },
  photo: {width: 64, height: 64, borderRadius: 8},
  texts: {flex: 1},
  title: {...Fonts.type.bold16, color: theme.text},
  name: {...Fonts.type.base14, color: theme.text},
  star: {marginRight: 9},
}));
