import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {HomeBlock} from 'App/api/records/banner';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {useAppDispatch} from 'App/helpers/hooks/store';
import type {ActiveRoute} from 'App/helpers/navigationState';
import {getInstance} from 'App/navigation/navigationHandle';
import {catalogActions} from 'App/store/catalog';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {FlashList, type FlashListRef, type ViewToken} from '@shopify/flash-list';
import {type Ref, type RefCallback, useCallback, useState} from 'react';
import {RefreshControl, type ScrollViewProps, StyleSheet, View} from 'react-native';
import Animated, {useAnimatedRef, useScrollOffset} from 'react-native-reanimated';
import {HomeBlockView} from './HomeBlockView';
import {getHeaderHight, hasPromo} from './headerSizes';
import {getSearchInput} from './homeBlocks';
import {MainHeader} from './MainHeader';
import {useHomeImpressions} from './useHomeImpressions';

type MainBlocksListProps = {
  data: HomeBlock[];
  route: ActiveRoute;
  listId: string;
  insetTop: number;
  /** The screen is in sight. */
  isFocused: boolean;
  listRef: Ref<FlashListRef<HomeBlock>>;
  onEndReached: () => void;
  onRefresh: () => void;
  testID?: string;
};

type Viewability = {viewableItems: ViewToken<HomeBlock>[]; changed: ViewToken<HomeBlock>[]};

const BOTTOM = 48;

const getKey = ({id, row_num, type}: HomeBlock) => String(id ?? `${type}-${row_num}`);

const openSearch = () => {
  getInstance()?.navigate('TabSearch', {
    screen: 'SearchContent',
    initial: false,
    params: {isOpenedFromMain: true},
  });
  IvuAnalytics.viewSearchHistory('main');
};

/** The blocks of the home page under its header. Which blocks there are, and when more come, is not its business. */
export const MainBlocksList = (props: MainBlocksListProps) => {
  const {data, route, listId, insetTop, isFocused, testID} = props;
  const dispatch = useAppDispatch();
  const scroll = useAnimatedRef<Animated.ScrollView>();
  const scrollY = useScrollOffset(scroll);
  const [visible, setVisible] = useState<ReadonlySet<string>>(new Set());
  const report = useHomeImpressions(route);

  const searchInput = getSearchInput(data[0]);
  const isShowBanner = hasPromo(searchInput);
  const blockHeight = getHeaderHight(isShowBanner);
  const blocks = searchInput ? data.slice(1) : data;

  // Kept, as the list would lose its place with another scroll view.
  const renderScroll = useCallback(
    ({ref, ...scrollProps}: ScrollViewProps & {ref?: RefCallback<Animated.ScrollView>}) => (
      <Animated.ScrollView
        {...scrollProps}
        ref={(node: Animated.ScrollView | null) => {
          scroll(node);
          ref?.(node);
        }}
      />
    ),
    [scroll],
  );

  const lastBlock = data.at(-1);
  const handleViewableItems = useCallback(
    ({viewableItems, changed}: Viewability) => {
      setVisible(new Set(viewableItems.map(({item}) => getKey(item))));
      const isAtEnd = viewableItems.some(({item}) => item === lastBlock);
      for (const {item, isViewable} of changed) {
        if (isViewable) {
          report(item, isAtEnd);
        }
      }
    },
    [lastBlock, report],
  );

  const press = () => {
    dispatch(catalogActions.setSearchQuery(''));
    openSearch();
  };
  return (
    <View style={ApplicationStyles.flex}>
      <FlashList
        ref={props.listRef}
        testID={testID}
        data={blocks}
        extraData={isFocused ? visible : undefined}
        keyExtractor={getKey}
        getItemType={({type}) => type}
        renderItem={({item}) => (
          <View style={styles.block}>
            <HomeBlockView
              block={item}
              route={route}
              listId={listId}
              isVisible={isFocused && visible.has(getKey(item))}
            />
          </View>
        )}
        // Fills the first screen at once.
        overrideProps={{initialDrawBatchSize: 4}}
        renderScrollComponent={renderScroll}
        contentContainerStyle={{
          paddingTop: blockHeight + 16 + (deviceConfig.isIOS ? 0 : insetTop),
          paddingBottom: BOTTOM,
        }}
        showsVerticalScrollIndicator={false}
        viewabilityConfig={Constants.viewAbilityConfig}
        onViewableItemsChanged={handleViewableItems}
        onEndReached={props.onEndReached}
        onEndReachedThreshold={1}
        refreshControl={
          <RefreshControl
            refreshing={false}
            onRefresh={props.onRefresh}
            progressViewOffset={blockHeight}
          />
        }
      />
      {!!searchInput && (
        <MainHeader
          onPress={press}
          scrollY={scrollY}
          insetTop={insetTop}
          isShowBanner={isShowBanner}
          data={searchInput}
          blockHeight={blockHeight}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({block: {paddingBottom: 32}});
