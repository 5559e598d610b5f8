import {Share} from 'App/components/icons';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useAnnounceChange} from 'App/helpers/hooks/useAnnouncement';
import {getInstance} from 'App/navigation/navigationHandle';
import {described} from 'App/platform/described';
import {catalogActions} from 'App/store/catalog';
import {selectFilterItemsTotal} from 'App/store/catalog/filters';
import {getCountItemsSearch, selectPagedItems, toSearchListId} from 'App/store/catalog/itemLists';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {BackButton, BarButton} from './BarButton';
import type {BarProps} from './bar';

type Params = {
  title?: string;
  onBack?: () => void;
  onPressShare?: () => void;
  /** Search query. */
  q?: string;
  isOpenedFromMain?: boolean;
};

const PLACEHOLDER = 'Найти в Тавимарт';

const FoundText = ({itemListID, query}: {itemListID: string; query: string}) => {
  const styles = useStyles();
  const {suggest, loadedKey} = useAppSelector(state => selectPagedItems(state, itemListID));
  const isLoaded = loadedKey !== undefined;
  // If the server has corrected the query, show the corrected one.
  const searchedText = suggest?.q || query;
  const countText = useAppSelector(state =>
    getCountItemsSearch(state, itemListID, selectFilterItemsTotal(state, itemListID)),
  );
  useAnnounceChange(isLoaded && `${searchedText}, ${countText}`);
  return (
    <>
      <FText numberOfLines={1} style={styles.query} testID="searchFakeInput">
        {searchedText}
      </FText>
      {isLoaded && (
        <FText style={styles.count} numberOfLines={1} testID="itemsCount">
          {countText}
        </FText>
      )}
    </>
  );
};

/** Header of item lists. Looks like a search field, and opens the search. */
export const CatalogNavBar = ({navigation, route}: BarProps) => {
  const dispatch = useAppDispatch();
  const {top} = useSafeAreaInsets();
  const styles = useStyles();
  const params: Params = route.params ?? {};
  const isSearchResult = route.name === 'SearchItemList';
  const {q: query = ''} = params;

  const openSearch = () => {
    if (isSearchResult) {
      dispatch(catalogActions.setSearchQuery(query));
      getInstance()?.push('SearchContent');
      return;
    }
    getInstance()?.popTo('Main', {
      screen: 'TabSearch',
      params: {
        screen: 'SearchContent',
        params: {isOpenedFromMain: params.isOpenedFromMain},
      },
    });
    dispatch(catalogActions.setSearchQuery(''));
  };

  return (
    <View style={[styles.bar, {paddingTop: top}]}>
      <BackButton
        onPress={params.onBack ?? (() => navigation.goBack())}
        hitSlop={Metrics.hitSlopBackButton}
        testID={`headerButton-${params.title ?? ''}`}
      />
      <TouchableOpacity
        activeOpacity={1}
        onPress={openSearch}
        style={styles.field}
        accessibilityRole="button"
        accessibilityLabel={PLACEHOLDER}
        {...(isSearchResult && described(query))}
        testID="catalogFakeInput"
      >
        {isSearchResult ? (
          <FoundText itemListID={toSearchListId(route.key, query)} query={query} />
        ) : (
          <FText numberOfLines={1} style={styles.placeholder} testID="searchFakeInput">
            {PLACEHOLDER}
          </FText>
        )}
      </TouchableOpacity>
      <BarButton Icon={Share} label="Поделиться" onPress={params.onPressShare} testID="share" />
    </View>
  );
};

const useStyles = themed(theme => {
  const quiet = {...Fonts.type.base16, color: theme.textMuted};
  return {
    bar: {
      flexDirection: 'row',
      alignItems: 'center',
      paddingHorizontal: 16,
      backgroundColor: theme.background,
    },
    field: {
      flex: 1,
      height: 40,
      flexDirection: 'row',
      alignItems: 'center',
      marginHorizontal: 16,
      marginVertical: 8,
      paddingHorizontal: 12,
      borderRadius: 8,
      backgroundColor: theme.backgroundSecondary,
    },
    placeholder: {...quiet, flexShrink: 1},
    query: {...Fonts.type.base16, flexShrink: 1, color: theme.text},
    count: {...quiet, flexShrink: 0, marginLeft: 8},
  };
});
