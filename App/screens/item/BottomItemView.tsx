import type {Item} from 'App/api/records/item';
import {Glass} from 'App/components/icons/actions';
import {CurrencySignProvider, useIsCurrencyKnown} from 'App/components/items/CurrencySignProvider';
import {RelatedItemsBlock} from 'App/components/recommendations/RelatedItemsBlock';
import {ErrorBoundary} from 'App/components/ui/empty/ErrorBoundary';
import {RetryLine} from 'App/components/ui/empty/RetryLine';
import {SkeletonLoader} from 'App/components/ui/skeletons/SkeletonLoader';
import {skeletonLayouts} from 'App/components/ui/skeletons/skeletonLayouts';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {useOrientation} from 'App/helpers/hooks/orientation';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useEffectWhenFocused} from 'App/helpers/hooks/useEffectWhenFocused';
import {getViewedCounterText} from 'App/helpers/text/cleanTexts';
import {catalogActions} from 'App/store/catalog';
import {selectPriceScope} from 'App/store/catalog/itemPage';
import type {ItemRecommendations} from 'App/store/catalog/state';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {useTheme} from 'App/theme/theme';
import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';
import {LinkRow} from './LinkRow';

/** Height of the skeleton. Recommendations load when the skeleton becomes visible. */
export const SKELETON_HEIGHT = deviceConfig.isTablet ? 1400 : 1150;

/** From this width on, three cards fit in a row. */
const WIDE_SCREEN = 480;

const {accessories, similar, withThis, _lastItems} = Constants.recommendationTypes;
const TYPES = {
  accessories: accessories.id,
  similar: similar.id,
  related: withThis.id,
  viewed: _lastItems.id,
};

type StripProps = {
  kind: keyof typeof TYPES;
  /** Undefined until it is loaded, and if the server recommends no such items. */
  strip?: ItemRecommendations['strips'][string];
  /** Item whose page shows the recommendations. */
  item: Item;
  columns: number;
};

const Strip = ({kind, strip, item, columns}: StripProps) => {
  const items = strip?.items ?? [];
  // Leave out the last row if it isn't full.
  const inWholeRows = items.slice(0, items.length - (items.length % columns));
  if (!strip || !inWholeRows.length) {
    return null;
  }
  return (
    <ErrorBoundary name="Recommendations of an item" data={strip}>
      <RelatedItemsBlock
        type={TYPES[kind]}
        items={inWholeRows}
        title={strip.name}
        algo={strip.algo}
        itemId={item.id}
        // The viewed items may be of other categories, with photos of another shape.
        isStretched={kind !== 'viewed' && item.hasStretchedPhoto}
        isList
        isTrippleColumns={columns === 3}
        textStyle={styles.title}
        subContainerStyle={styles.grid}
      />
    </ErrorBoundary>
  );
};

const useRecommendations = (sid: number, isNear: boolean) => {
  const dispatch = useAppDispatch();
  const scope = useAppSelector(selectPriceScope);
  const recommendations = useAppSelector(({catalog}) => catalog.itemRecommendations[sid]);
  const hasFailed = useAppSelector(({catalog}) => catalog.failedRecommendations[sid]);
  const isStale = !!recommendations && recommendations.scope !== scope;
  // If the recommendations were already stale when the page opened, their prices may be in another
  // currency. Hide them until they are reloaded.
  const isCurrencyKnown = useIsCurrencyKnown(!isStale);
  const strips = isCurrencyKnown ? recommendations?.strips : undefined;
  const load = () => dispatch(catalogActions.allItemRecommendationsRequest(sid));
  useEffectWhenFocused(() => {
    if (isNear) {
      load();
    }
  }, `${isNear} ${sid} ${scope}`);
  return {strips, isStale, hasFailed, load};
};

type BottomItemViewProps = {
  item: Item;
  /** The recommendations are close to the visible part of the page, so load them. */
  isNear: boolean;
  /** The item is sold out, so show similar items first. */
  isNotInStockOrder: boolean;
};

/** Recommended items and links below an item's description. */
export const BottomItemView = ({item, isNear, isNotInStockOrder}: BottomItemViewProps) => {
  const {id, sid = 0} = item;
  const dispatch = useAppDispatch();
  const theme = useTheme();
  const {screen} = useOrientation();
  const columns = screen.width < WIDE_SCREEN ? Constants.columnsCards : 3;
  const links = useAppSelector(({catalog}) => catalog.productLinks?.[id]);
  const counter = useAppSelector(({catalog}) => catalog.counters[sid]?.text_counter);
  useEffect(() => {
    dispatch(catalogActions.itemCounterRequest(sid));
    dispatch(catalogActions.productLinksRequest(id));
  }, [dispatch, id, sid]);
  const {strips, isStale, hasFailed, load} = useRecommendations(sid, isNear);

  const renderStrip = (kind: StripProps['kind']) => (
    <Strip key={kind} kind={kind} strip={strips?.[kind]} item={item} columns={columns} />
  );
  const accessories = renderStrip('accessories');
  const similar = renderStrip('similar');
  // Show the links only once it is known whether there are accessories above them. Otherwise, the
  // links would move while the user presses them.
  const linkRows = (!!strips || !!hasFailed) && !!links?.length && (
    <View key="links" style={styles.links}>
      {links.map((link, index) => (
        <LinkRow key={link.url ?? index} link={link} />
      ))}
    </View>
  );
  return (
    <CurrencySignProvider isStale={isStale}>
      {isNotInStockOrder && strips?.similar
        ? [similar, linkRows, accessories]
        : [accessories, linkRows, similar]}
      {renderStrip('related')}
      {renderStrip('viewed')}
      {!strips &&
        (hasFailed ? (
          <View style={styles.failed}>
            <RetryLine text="Не удалось загрузить похожие товары." onPress={load} />
          </View>
        ) : (
          <SkeletonLoader screen={skeletonLayouts.cardsLoader} style={styles.skeleton} />
        ))}
      {!!strips && !!counter && (
        <View style={styles.counter} testID="counter">
          <Glass color={theme.text} />
          <FText style={[styles.counterText, {color: theme.text}]} numberOfLines={2}>
            {getViewedCounterText(counter)}
          </FText>
        </View>
      )}
    </CurrencySignProvider>
  );
};

const styles = StyleSheet.create({
  title: {marginTop: 16, marginBottom: 16},
  grid: {marginBottom: 24},
  links: {marginVertical: 16},
  failed: {padding: LAYOUT_INDENT},
  skeleton: {height: SKELETON_HEIGHT, overflow: 'hidden'},
  counter: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 8,
    paddingHorizontal: LAYOUT_INDENT,
  },
  counterText: {...Fonts.type.base14, flex: 1},
});
