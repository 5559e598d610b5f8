import {Search} from 'App/components/icons';
import {FakeSearchBar} from 'App/components/search/FakeSearchBar';
import {FText} from 'App/components/ui/text/FText';
import {ORDERS_NAVIGATOR} from 'App/config/ordersNavigator';
import {TimeDelay} from 'App/config/TimeDelay';
import {useDocumentTitle} from 'App/helpers/hooks/useDocumentTitle';
import {removeSplash} from 'App/helpers/navigation/links';
import {removeSymbolsInText} from 'App/helpers/text/cleanTexts';
import type {OrderHistoryRoutes} from 'App/navigation/routes';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {themed} from 'App/theme/themed';
import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {Keyboard, Platform, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {BackButton, BarButton} from './BarButton';
import type {BarProps} from './bar';

const SEARCHES = {
  OrderHistory: {
    ...ORDERS_NAVIGATOR.OrderHistory,
    placeholder: '№ заказа',
    keyboardType: 'numeric',
    clean: removeSymbolsInText,
  },
  GoodsOrderHistory: {
    ...ORDERS_NAVIGATOR.GoodsOrderHistory,
    placeholder: 'Поиск по товарам',
    keyboardType: 'default',
    clean: removeSplash,
  },
} as const;

const LONGEST_QUERY = 19;
/** Halves of emojis that the maximum length has cut in two. A URL can't contain them. */
const HALF_CHARACTERS = /[\uD800-\uDFFF]/gu;

/**
 * Header of the order history, with a search field. While the user types, it updates the `query`
 * param, and the screen loads the results.
 */
export const ProfileOrdersNavBar = ({navigation, route}: BarProps) => {
  const {top} = useSafeAreaInsets();
  const styles = useStyles();
  const {isSearch, query = ''} = (route.params ?? {}) as OrderHistoryRoutes['OrderHistory'];
  const search = SEARCHES[route.name === 'OrderHistory' ? 'OrderHistory' : 'GoodsOrderHistory'];
  useDocumentTitle(search.title);
  const [text, setText] = useState(query);
  const [hasFocus, setHasFocus] = useState(true);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const change = (typed: string) => {
    const next = search.clean(typed);
    if (next !== text) {
      setText(next);
      clearTimeout(timer.current);
      timer.current = setTimeout(() => {
        const nextQuery = next.replace(HALF_CHARACTERS, '').trimEnd();
        navigation.setParams({query: nextQuery || undefined});
      }, TimeDelay.delay300);
    }
  };

  const open = () => {
    setText('');
    navigation.setParams({isSearch: true});
  };
  const close = () => {
    clearTimeout(timer.current);
    navigation.setParams({isSearch: false, query: undefined});
  };
  const closeEmptySearch = useEffectEvent(() => {
    if (isSearch && !text) {
      close();
    }
  });

  useEffect(() => {
    if (!isSearch) {
      // The page has closed the search, so don't search for the last input any more.
      clearTimeout(timer.current);
    }
  }, [isSearch]);

  useEffect(() => {
    const subscriptions = [
      navigation.addListener('focus', () => setHasFocus(true)),
      navigation.addListener('blur', () => setHasFocus(false)),
    ];
    // Android's back button closes the keyboard first. If the search is empty, close it, too.
    const keyboard =
      Platform.OS === 'android' &&
      Keyboard.addListener('keyboardDidHide', () => closeEmptySearch());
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
      {isSearch ? (
        <FakeSearchBar
          query={text}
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
            onPress={open}
          />
        </View>
      )}
    </View>
  );
};

const useStyles = themed(theme => ({
  bar: {
    backgroundColor: theme.background,
    borderBottomWidth: 1,
    borderBottomColor: theme.barBorder,
  },
  row: {
    height: 56,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 16,
  },
  search: {height: 56},
  title: {...Fonts.type.bold16, textAlign: 'center', color: theme.textStrong},
}));
