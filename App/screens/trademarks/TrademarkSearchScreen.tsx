import type {TrademarkListItem} from 'App/api/records/trademark';
import {TrademarkLogo} from 'App/components/catalog/TrademarkLogo';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Page} from 'App/components/ui/layout/Page';
import {Loader} from 'App/components/ui/loading/Loader';
import {EditedTitle} from 'App/components/ui/text/EditedTitle';
import {FText} from 'App/components/ui/text/FText';
import {deviceConfig} from 'App/config/deviceConfig';
import {useBottomInset} from 'App/helpers/hooks/useBottomInset';
import type {ScreenProps} from 'App/navigation/screen';
import {FlashList} from 'App/platform/scrolling/lists';
import {ApplicationStyles, LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {Keyboard, TouchableOpacity, View} from 'react-native';
import {ListFooter} from './ListFooter';
import {getHeadings} from './searchHeadings';
import {useOpenTrademark} from './useOpenTrademark';
import {useTrademarkList} from './useTrademarkList';

type FoundTrademarksProps = {
  query: string;
  trademarks: TrademarkListItem[];
  list: ReturnType<typeof useTrademarkList>;
};

const FoundTrademarks = ({query, trademarks, list}: FoundTrademarksProps) => {
  const styles = useStyles();
  const bottomInset = useBottomInset();
  const openTrademark = useOpenTrademark();
  const headings = getHeadings(trademarks);
  const open = (trademark: TrademarkListItem) => {
    Keyboard.dismiss();
    openTrademark(trademark);
  };
  const renderTrademark = ({item, index}: {item: TrademarkListItem; index: number}) => (
    <View>
      {!!headings[index] && (
        <FText
          style={[styles.heading, index > 0 && styles.laterHeading]}
          accessibilityRole="header"
        >
          {headings[index]}
        </FText>
      )}
      <TouchableOpacity
        key={item.id}
        style={styles.row}
        activeOpacity={1}
        onPress={() => open(item)}
        accessibilityRole="button"
        accessibilityLabel={item.title}
        testID={`trademarkSearchItem-${index}`}
      >
        <TrademarkLogo uri={item.imageSrc} size={32} pictureSize={26} radius={4} />
        <View style={ApplicationStyles.flex}>
          <EditedTitle hintName={item.title ?? ''} query={query} numberOfLines={2} />
        </View>
      </TouchableOpacity>
    </View>
  );
  return (
    <FlashList
      data={trademarks}
      extraData={query}
      keyExtractor={({id}, index) => String(id ?? index)}
      renderItem={renderTrademark}
      contentContainerStyle={{paddingBottom: bottomInset}}
      onEndReached={list.loadMore}
      ListFooterComponent={
        <ListFooter isLoading={list.isLoading} hasFailed={!!list.failure} onRetry={list.retry} />
      }
      keyboardDismissMode="on-drag"
      testID="tradeMarksList"
    />
  );
};

/** Searches for trademarks while the user types a name into the header. */
const TrademarkSearchScreen = ({route, navigation}: ScreenProps<'TrademarkSearch'>) => {
  const styles = useStyles();
  const text = route.params.query ?? '';
  const query = text.trim();
  const list = useTrademarkList(query);
  const {items = [], isStale, isLoaded, failure, retry} = list;

  const renderContent = () => {
    if (!query) {
      return null;
    }
    // If the first page fails, `items` may still contain the results of an earlier query. Don't
    // show them.
    if (failure?.page === 1) {
      return <RetryButton onPress={retry} isOnlyStub />;
    }
    if (items.length) {
      return <FoundTrademarks query={query} trademarks={items} list={list} />;
    }
    return isLoaded && !isStale ? (
      <EmptyData
        type="trademarkSearch"
        onPress={() => navigation.setParams({query: ''})}
        style={styles.empty}
      />
    ) : (
      <Loader style={ApplicationStyles.flex} />
    );
  };
  return <Page style={styles.page}>{renderContent()}</Page>;
};

export default TrademarkSearchScreen;

const useStyles = themed(theme => ({
  page: {paddingHorizontal: deviceConfig.isTablet ? LAYOUT_INDENT : 0},
  empty: {justifyContent: 'flex-start', paddingTop: deviceConfig.isTablet ? 128 : 32},
  heading: {
    ...Fonts.type.bold16,
    paddingHorizontal: LAYOUT_INDENT,
    paddingTop: 16,
    paddingBottom: 8,
    color: theme.textStrong,
  },
  laterHeading: {paddingTop: 32},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    minHeight: 48,
    paddingHorizontal: LAYOUT_INDENT,
    paddingVertical: 8,
    borderBottomWidth: 1,
    borderBottomColor: theme.isDarkMode ? Colors.grey76 : Colors.grey8,
  },
}));
