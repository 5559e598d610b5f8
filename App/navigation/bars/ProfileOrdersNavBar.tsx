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
const HALVED_EMOJIS = /[\uD800-\uDFFF]/gu;

const useDelayedQuery = (navigation: BarProps['navigation'], isSearch = false) => {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const cancelUpdate = () => clearTimeout(timer.current);
  const updateQueryLater = (text: string) => {
    cancelUpdate();
    timer.current = setTimeout(() => {
      const query = text.replace(HALVED_EMOJIS, '').trimEnd();
      navigation.setParams({query: query || undefined});
    }, TimeDelay.delay300);
  };
  // Also cancel the update if the page closes the search, and when the header unmounts.
  useEffect(() => (isSearch ? () => clearTimeout(timer.current) : undefined), [isSearch]);
  return {updateQueryLater, cancelUpdate};
};

const useIsPageFocused = (navigation: BarProps['navigation']) => {
  const [hasFocus, setHasFocus] = useState(true);
  useEffect(() => {
    const subscriptions = [
      navigation.addListener('focus', () => setHasFocus(true)),
      navigation.addListener('blur', () => setHasFocus(false)),
    ];
    return () => {
      for (const unsubscribe of subscriptions) {
        unsubscribe();
      }
    };
  }, [navigation]);
  return hasFocus;
};

const useOnAndroidKeyboardHide = (onHide: () => void) => {
  const handleHide = useEffectEvent(onHide);
  useEffect(() => {
    if (Platform.OS === 'android') {
      const subscription = Keyboard.addListener('keyboardDidHide', () => handleHide());
      return () => subscription.remove();
    }
  }, []);
};

/**
 * Header of the histories of orders and of bought items, with a search field. When the user stops
 * typing, it updates the `query` param, and the screen loads the results.
 */
export const ProfileOrdersNavBar = ({navigation, route}: BarProps) => {
  const {top} = useSafeAreaInsets();
  const styles = useStyles();
  const {isSearch, query = ''} = (route.params ?? {}) as OrderHistoryRoutes['OrderHistory'];
  const search = SEARCHES[route.name === 'OrderHistory' ? 'OrderHistory' : 'GoodsOrderHistory'];
  useDocumentTitle(search.title);
  const [text, setText] = useState(query);
  const {updateQueryLater, cancelUpdate} = useDelayedQuery(navigation, isSearch);
  const hasFocus = useIsPageFocused(navigation);

  const change = (typed: string) => {
    const cleanText = search.clean(typed);
    if (cleanText !== text) {
      setText(cleanText);
      updateQueryLater(cleanText);
    }
  };

  const open = () => {
    setText('');
    navigation.setParams({isSearch: true});
  };
  const close = () => {
    cancelUpdate();
    navigation.setParams({isSearch: false, query: undefined});
  };
  // Android's back button only closes the keyboard at first. Close an empty search together with
  // the keyboard, so that the user doesn't have to press the button again.
  useOnAndroidKeyboardHide(() => {
    if (isSearch && !text) {
      close();
    }
  });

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
