import {Search} from 'App/components/icons';
import {FakeSearchBar} from 'App/components/search/FakeSearchBar';
import {FText} from 'App/components/ui/text/FText';
import {ORDERS_NAVIGATOR} from 'App/config/ordersNavigator';
import {TimeDelay} from 'App/config/TimeDelay';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {removeSplash} from 'App/helpers/navigation/links';
import {removeSymbolsInText} from 'App/helpers/text/cleanTexts';
import {stuffActions} from 'App/store/stuff';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {themed} from 'App/theme/themed';
import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {Keyboard, Platform, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {BackButton, BarButton} from './BarButton';
import {type BarProps, bar} from './bar';
import {type OrderListType, orderActions, orderItemListTypeSelector} from './listActions';

const SEARCHES = {
  OrderHistory: {
    ...ORDERS_NAVIGATOR.OrderHistory,
    placeholder: '№ заказа',
    keyboardType: 'numeric',
    clean: removeSymbolsInText,
    /** The block that shows what was found. */
    block: 'orderSearchResultContainer',
  },
  GoodsOrderHistory: {
    ...ORDERS_NAVIGATOR.GoodsOrderHistory,
    placeholder: 'Поиск по товарам',
    keyboardType: 'default',
    clean: removeSplash,
    block: 'OrderGoodsListSearch',
  },
} as const;

const LONGEST_QUERY = 19;
/** A text cut inside an emoji ends with a half that no address can hold. */
const HALF_CHARACTERS = /[\uD800-\uDFFF]/gu;

/** Names a history of orders, and searches in it while one types. */
const DropdownNavBarComponent = ({navigation, route}: BarProps) => {
  const {dispatch, getState} = useAppStore();
  const isDarkMode = useIsDarkMode();
  const {top} = useSafeAreaInsets();
  const styles = getStyles(isDarkMode);
  const listType = useAppSelector(orderItemListTypeSelector);
  const {isSearch} = (route.params ?? {}) as {isSearch?: boolean};
  const search = SEARCHES[route.name === 'OrderHistory' ? 'OrderHistory' : 'GoodsOrderHistory'];
  const [isSearchActive, setIsSearchActive] = useState(false);
  const [query, setQuery] = useState('');
  const [hasFocus, setHasFocus] = useState(true);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const showList = (type: OrderListType) => {
    if (orderItemListTypeSelector(getState()) !== type) {
      dispatch(orderActions.orderItemListTypeSwitch(type));
    }
  };

  const find = (text: string) => {
    const value = text.replace(HALF_CHARACTERS, '').trimEnd();
    const {id, block, searchBarUri} = search;
    if (value) {
      const uri = searchBarUri.replace('{value}', () => encodeURIComponent(value));
      const params = {key: id, reset: true};
      const store = {action: 'SEARCH_ITEM_LIST_SUCCESS', params, fetchingName: id};
      dispatch(stuffActions.customRequest(uri, {}, store));
    } else {
      dispatch(
        stuffActions.customAction([
          {type: 'BLOCK_LIST_SUCCESS', params: {data: null, key: block, reset: true}},
          {type: 'SEARCH_ITEM_LIST_SUCCESS', params: {data: null, key: id}},
        ]),
      );
    }
    showList(value ? 'search' : 'emptySearch');
  };

  const change = (text: string) => {
    const next = search.clean(text);
    if (next !== query) {
      setQuery(next);
      clearTimeout(timer.current);
      timer.current = setTimeout(() => find(next), TimeDelay.delay300);
    }
  };

  const close = () => {
    clearTimeout(timer.current);
    setIsSearchActive(false);
    setQuery('');
    showList('default');
  };
  const closeSearch = useEffectEvent(close);
  const hideKeyboard = useEffectEvent(() => {
    if (isSearchActive && !query) {
      close();
    }
  });

  // The screen ends the search by the list that it shows, or by the param.
  useEffect(() => {
    if (listType === 'default') {
      closeSearch();
    }
  }, [listType]);
  useEffect(() => {
    if (isSearch === false) {
      closeSearch();
    }
  }, [isSearch]);

  useEffect(() => {
    const subscriptions = [
      navigation.addListener('focus', () => setHasFocus(true)),
      navigation.addListener('blur', () => setHasFocus(false)),
    ];
    const keyboard =
      Platform.OS === 'android' && Keyboard.addListener('keyboardDidHide', () => hideKeyboard());
    return () => {
      clearTimeout(timer.current);
      for (const unsubscribe of subscriptions) {
        unsubscribe();
      }
      if (keyboard) {
        keyboard.remove();
      }
    };
  }, [navigation]);

  return (
    <View style={[styles.bar, {paddingTop: top}]}>
      {isSearchActive ? (
        <FakeSearchBar
          query={query}
          onChangeText={change}
          onPressBack={close}
          onPressArrowLeft={close}
          focus={hasFocus}
          autoFocus
          hideCamera
          placeholder={search.placeholder}
          keyboardType={search.keyboardType}
          maxLengthInput={LONGEST_QUERY}
          style={styles.search}
        />
      ) : (
        <View style={styles.row}>
          <BackButton size={26} onPress={() => navigation.goBack()} />
          <FText style={styles.title} accessibilityRole="header">
            {search.title}
          </FText>
          <BarButton
            Icon={Search}
            label="Поиск"
            hitSlop={Metrics.hitSlopSearchButton}
            onPress={() => {
              setIsSearchActive(true);
              navigation.setParams({isSearch: true});
            }}
          />
        </View>
      )}
    </View>
  );
};

export const ProfileOrdersNavBar = bar(DropdownNavBarComponent);

const getStyles = themed(isDarkMode => ({
  bar: {
    backgroundColor: isDarkMode ? Colors.grey87 : Colors.white,
    borderBottomWidth: 1,
    borderBottomColor: isDarkMode ? Colors.white10 : Colors.grey12,
  },
  row: {
    height: 56,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 16,
  },
  search: {height: 56},
  title: {
    ...Fonts.type.bold16,
    textAlign: 'center',
    color: isDarkMode ? Colors.white : Colors.grey100,
  },
}));
