import type {Item} from 'App/api/records/item';
import {HIDDEN_BADGES, hasBadges} from 'App/components/items/badgeLabels';
import {CurrencySignProvider} from 'App/components/items/CurrencySignProvider';
import {ListCarousel} from 'App/components/ui/carousel/ListCarousel';
import {withViewPortHOC} from 'App/components/ui/carousel/withViewPortHOC';
import {ErrorBoundary} from 'App/components/ui/empty/ErrorBoundary';
import {Separator} from 'App/components/ui/layout/Separator';
import {SkeletonLoader} from 'App/components/ui/skeletons/SkeletonLoader';
import {skeletonLayouts} from 'App/components/ui/skeletons/skeletonLayouts';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {useOrientation} from 'App/helpers/hooks/orientation';
import {PressOriginProvider} from 'App/helpers/hooks/pressOrigin';
import {ApplicationStyles, LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {type StyleProp, type TextStyle, View, type ViewStyle} from 'react-native';
import {RecommendationCards} from './RecommendationCards';
import {platformSizeRelated, RelatedItem, type RelatedItemLook} from './RelatedItem';
import {
  useLoadRecommendedStatuses,
  useRecommendationImpressions,
  useRecommendedItems,
} from './useRecommendedItems';

const {recommendationTypes} = Constants;
const {_cart, _lastItems, similar} = recommendationTypes;

type RelatedItemsBlockProps = RelatedItemLook & {
  /** An id from `Constants.recommendationTypes`. */
  type?: number | string;
  /** If undefined, a block of the type `_cart` loads the personal recommendations. */
  items?: readonly Item[];
  title?: string;
  /** Algorithm that selected the items, for analytics. */
  algo?: string;
  /** Place of the recommendations for analytics, such as "cart_wishlist". */
  rsId?: string;
  /** Category that the item's page reports to analytics. */
  categoryId?: number;
  /** Item whose page contains the block. The carousel skips it. */
  itemId?: number;
  /** Set on an item's page. Personal recommendations then don't load automatically. */
  isItemView?: boolean;
  isWishList?: boolean;
  /** Shows a grid instead of a carousel. */
  isList?: boolean;
  isTrippleColumns?: boolean;
  /** Loads the stock and delivery dates of the items. */
  isGetItemStatusInMount?: boolean;
  withLoader?: boolean;
  /** Hides the items while content above still loads (see `useWaitForParts`). */
  isWaiting?: boolean;
  withSeparator?: boolean;
  blockId?: number | string;
  /** Scroll offset of the page, to notice when the user reaches the block. */
  scrollY?: {readonly value: number};
  /** Called once, when the block becomes visible. */
  onChangeVisible?: () => void;
  /** Only for grids: the user has added an item to the cart or typed a larger quantity. */
  onUpdateItemInCart?: (item: Item, index: number) => void;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  /** Style of the grid or the carousel. */
  subContainerStyle?: StyleProp<ViewStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
  itemStyle?: StyleProp<ViewStyle>;
};

const TITLES: Record<string, string> = {
  [similar.id]: 'Похожие товары',
  [_cart.id]: 'Обратите внимание',
  [_lastItems.id]: 'Недавно просмотренные',
};

const ALGOS = Object.fromEntries(
  Object.values(recommendationTypes).flatMap(kind =>
    typeof kind === 'object' && 'algo' in kind ? [[kind.id, kind.algo]] : [],
  ),
) as Record<string, string | undefined>;

const WatchedView = withViewPortHOC(View);

const RecommendationCarousel = (props: RelatedItemsBlockProps & {data: readonly Item[]}) => {
  const {data, isCard, isBlockCatalog, isStretched, categoryId} = props;
  const {useRatingBlock, withCompare, hideWish} = props;
  const name = props.type ?? props.blockId;
  const withBadges = props.withBadges && data.some(item => hasBadges(item, HIDDEN_BADGES));
  const renderCard = (item: Item, index: number) => {
    // Skip the item whose page contains the block.
    if (item.id === props.itemId) {
      return null;
    }
    return (
      <ErrorBoundary name="Card of an item" data={item}>
        <RelatedItem
          relatedItem={item}
          position={index + 1}
          categoryId={categoryId}
          isCard={isCard}
          isBlockCatalog={isBlockCatalog}
          isStretched={isStretched}
          withBadges={withBadges}
          useRatingBlock={useRatingBlock}
          withCompare={withCompare}
          hideWish={hideWish}
          style={props.itemStyle}
          testID={`relatedItem-${name}-${index}`}
        />
      </ErrorBoundary>
    );
  };
  return (
    <ListCarousel
      data={data}
      renderItem={renderCard}
      itemWidth={platformSizeRelated}
      style={[ApplicationStyles.layoutPadding, props.subContainerStyle]}
      contentContainerStyle={props.contentContainerStyle}
      testID={`relatedBlocksScroll-${name}`}
    />
  );
};

export const RelatedItemsBlock = (props: RelatedItemsBlockProps) => {
  const {type, items, isList, isItemView, isWaiting, rsId} = props;
  const {screen} = useOrientation();
  const styles = useStyles();
  const {data, isLoading, isStale} = useRecommendedItems(props);
  useLoadRecommendedStatuses(data, props);
  const algo = props.algo ?? ALGOS[type ?? ''] ?? items?.[0]?.algo;

  const reportSeen = useRecommendationImpressions(data, algo, rsId);
  const handleSeen = () => {
    reportSeen();
    props.onChangeVisible?.();
  };

  // Don't show a block for a single recently viewed item.
  const minItems = type === _lastItems.id ? 2 : 1;
  if (isWaiting || data.length < minItems) {
    const hasSkeleton = props.withLoader && (isWaiting || isLoading);
    return hasSkeleton ? <SkeletonLoader screen={skeletonLayouts.cardsLoader} /> : null;
  }

  // Count a grid as seen when its first card is visible, because the grid can be taller than the
  // screen. On an item's page, count it like a carousel, when the block is visible.
  const isSeenWithFirstCard = isList && !isItemView;
  const title = props.title ?? TITLES[type ?? ''];
  const content = (
    <>
      {!!title && (
        <FText
          style={[styles.title, props.textStyle]}
          accessibilityRole="header"
          testID="recommendationText"
        >
          {title}
        </FText>
      )}
      {isList ? (
        <RecommendationCards
          data={data}
          categoryId={props.categoryId}
          isStretched={props.isStretched}
          isWishList={props.isWishList}
          isTrippleColumns={props.isTrippleColumns}
          onUpdateItemInCart={props.onUpdateItemInCart}
          sendIvu={isSeenWithFirstCard ? handleSeen : undefined}
          style={props.subContainerStyle}
        />
      ) : (
        <RecommendationCarousel {...props} data={data} />
      )}
      {props.withSeparator && <Separator />}
    </>
  );

  const blockProps = {style: [styles.block, props.style], testID: `relatedBlocks-${type}`};
  const block = (
    <PressOriginProvider algo={algo} rsId={rsId}>
      {isSeenWithFirstCard ? (
        <View {...blockProps}>{content}</View>
      ) : (
        <WatchedView
          {...blockProps}
          screen={screen}
          scrollY={props.scrollY}
          onChangeVisible={handleSeen}
        >
          {content}
        </WatchedView>
      )}
    </PressOriginProvider>
  );
  // Leave the currency sign to the parent if it passes the items: only the parent knows whether
  // their prices are stale.
  return items ? block : <CurrencySignProvider isStale={isStale}>{block}</CurrencySignProvider>;
};

const useStyles = themed(theme => ({
  block: {paddingBottom: 8},
  title: {
    ...Fonts.type.bold20,
    paddingHorizontal: LAYOUT_INDENT,
    marginTop: 30,
    marginBottom: 24,
    color: theme.text,
  },
}));
