import type {EvaluationItem} from 'App/api/records/review';
import {FilterAndSortBar} from 'App/components/filters/bar/FilterAndSortBar';
import {useOwnSort} from 'App/components/filters/bar/useOwnSort';
import {ItemList} from 'App/components/itemList/ItemList';
import {useListWithParts} from 'App/components/itemList/useListWithParts';
import {ItemsForEvaluation} from 'App/components/reviews/ItemsForEvaluation';
import {UserReview} from 'App/components/reviews/UserReview';
import {useReviews} from 'App/components/reviews/useReviews';
import {ListCarousel} from 'App/components/ui/carousel/ListCarousel';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {Separator} from 'App/components/ui/layout/Separator';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import {catalogActions} from 'App/store/catalog';
import {ApplicationStyles, LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useEffect} from 'react';
import {View} from 'react-native';

const CARD_WIDTH = 288;

const ItemsToRate = ({items}: {items: EvaluationItem[]}) => {
  const dispatch = useAppDispatch();
  const styles = useStyles();
  if (!items.length) {
    return null;
  }
  const rate = (item: EvaluationItem) =>
    getInstance()?.push('CreateReview', {item, addTabProfileToClaim: true});
  const decline = (itemId: number) => {
    dispatch(catalogActions.declineItemWidgetEvaluationRequest(itemId, true));
  };
  return (
    <View style={styles.itemsToRate} testID="itemsForEvaluation">
      <FText style={styles.title}>Эти товары ожидают вашей оценки</FText>
      <ListCarousel
        data={items}
        style={styles.carousel}
        contentContainerStyle={ApplicationStyles.layoutPadding}
        renderItem={item => (
          <ItemsForEvaluation
            key={item.itemId}
            item={item}
            width={CARD_WIDTH}
            onPress={rate}
            onPressCross={decline}
          />
        )}
      />
    </View>
  );
};

/**
 * Returns the purchased items that the user hasn't rated yet. Loads them unless the profile has
 * already done so.
 */
const useItemsToRate = () => {
  const dispatch = useAppDispatch();
  const items = useAppSelector(({catalog}) => catalog.itemsForWidgetEvaluation);
  const isLoaded = !!items;
  useEffect(() => {
    if (!isLoaded) {
      dispatch(catalogActions.itemsForWidgetEvaluationRequest());
    }
  }, [dispatch, isLoaded]);
  return items;
};

export const UserReviewsScreen = () => {
  const itemsToRate = useItemsToRate();
  const {sortType, sort} = useOwnSort(Constants.sortType.itemComment);
  const [list, isInTime] = useListWithParts(useReviews({sort}), !!itemsToRate);
  return (
    <ItemList
      list={list}
      // Skip the items to rate if they load late. The list of reviews keeps its scroll position, so
      // they would be hidden above it.
      header={<ItemsToRate items={(isInTime && itemsToRate) || []} />}
      stickyHeader={
        list.items?.length ? <FilterAndSortBar sortType={sortType} isHideListType /> : null
      }
      renderItem={review => (
        <View key={review.id} style={ApplicationStyles.layoutPadding}>
          <UserReview review={review} />
          <Separator />
        </View>
      )}
      loader="spinner"
      empty={<EmptyData type={itemsToRate?.length ? 'userReviewsWaiting' : 'userReviews'} />}
      testID="reviewsScreen"
    />
  );
};

const useStyles = themed(theme => ({
  itemsToRate: {
    paddingTop: 16,
    paddingBottom: 18,
    backgroundColor: theme.isDarkMode ? Colors.grey87 : Colors.grey4,
  },
  title: {
    ...Fonts.type.base14,
    marginBottom: 12,
    paddingHorizontal: LAYOUT_INDENT,
    color: theme.textMuted,
  },
  carousel: {paddingHorizontal: 0, backgroundColor: Colors.transparent},
}));
