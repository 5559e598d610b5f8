import {Search} from 'App/components/icons';
import {SearchField} from 'App/components/ui/fields/SearchField';
import {FText} from 'App/components/ui/text/FText';
import {deviceConfig} from 'App/config/deviceConfig';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {removeSymbolsInText} from 'App/helpers/text/cleanTexts';
import {claimActions} from 'App/store/claim';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useCallback, useEffect, useRef, useState} from 'react';
import {type TextInput, View} from 'react-native';
import {BackButton, BarButton, CancelButton} from './BarButton';
import {BarRow} from './BarRow';
import {type BarProps, bar} from './bar';

const STEPS = {
  orders: {
    subtitle: 'Шаг 1 из 3: выбор заказа',
    placeholder: 'Номер заказа',
    keyboardType: 'numeric',
    maxLength: 10,
  },
  items: {
    subtitle: 'Шаг 2 из 3: выбор товаров',
    placeholder: 'Название товара или артикул',
    keyboardType: 'default',
    maxLength: undefined,
  },
} as const;

/** Leads through the first steps of a claim, and searches their lists. */
const ClaimNavBarComponent = ({navigation, route}: BarProps) => {
  const dispatch = useAppDispatch();
  const isDarkMode = useIsDarkMode();
  const styles = getStyles(isDarkMode);
  const {claimId = 0} = (route.params ?? {}) as {claimId?: number};
  const isItemsStep = route.name === 'ClaimItemsStep';
  const {subtitle, ...input} = STEPS[isItemsStep ? 'items' : 'orders'];
  const field = useRef<TextInput>(null);
  const [isSearchActive, setIsSearchActive] = useState(false);
  const [text, setText] = useState('');
  const [hasFocus, setHasFocus] = useState(false);

  const change = useCallback(
    (typed: string) => {
      const query = isItemsStep ? typed : removeSymbolsInText(typed);
      if (isItemsStep) {
        dispatch(claimActions.claimItemsRequest({claimId, sid: query || undefined, page: 1}));
      } else {
        dispatch(
          query
            ? claimActions.claimOrdersRequest({claimId, query: Number(query)})
            : // All orders, not the one with the number 0.
              claimActions.claimOrdersRequest({claimId, page: 1}),
        );
      }
      setText(typed);
      navigation.setParams({query});
    },
    [dispatch, navigation, claimId, isItemsStep],
  );
  const clear = useCallback(() => change(''), [change]);

  useEffect(() => navigation.setParams({clearInput: clear}), [navigation, clear]);

  useEffect(() => {
    if (isSearchActive) {
      field.current?.focus();
    }
    return deviceConfig.isIOS
      ? navigation.addListener('transitionEnd', () => field.current?.focus())
      : undefined;
  }, [navigation, isSearchActive]);

  const goBack = () => {
    if (isItemsStep) {
      dispatch(claimActions.setStepClaimRequest({claimId, step: 'choiceOrders'}));
    }
    navigation.goBack();
  };

  return (
    <BarRow hasBorder={!isSearchActive}>
      {isSearchActive ? (
        <>
          <SearchField
            {...input}
            ref={field}
            value={text}
            onChangeText={change}
            onClear={text && hasFocus ? clear : undefined}
            onFocus={() => setHasFocus(true)}
            onBlur={() => setHasFocus(false)}
            withLens
            testID="claimOrderInput"
          />
          <CancelButton
            onPress={() => {
              clear();
              setIsSearchActive(false);
            }}
          />
        </>
      ) : (
        <>
          <BackButton onPress={goBack} />
          <View style={styles.titles}>
            <FText style={styles.title} accessibilityRole="header">
              Создание претензии
            </FText>
            <FText style={[styles.subtitle, isDarkMode && ApplicationStyles.darkGreyText]}>
              {subtitle}
            </FText>
          </View>
          <BarButton Icon={Search} label="Поиск" onPress={() => setIsSearchActive(true)} />
        </>
      )}
    </BarRow>
  );
};

export const ClaimNavBar = bar(ClaimNavBarComponent);

const getStyles = themed(isDarkMode => ({
  titles: {flex: 1, alignItems: 'center'},
  title: {...Fonts.type.bold16, color: isDarkMode ? Colors.white : Colors.grey87},
  subtitle: {...Fonts.type.base12, color: Colors.grey38},
}));
