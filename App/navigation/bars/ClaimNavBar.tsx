import {Search} from 'App/components/icons';
import {SearchField} from 'App/components/ui/fields/SearchField';
import {FText} from 'App/components/ui/text/FText';
import {deviceConfig} from 'App/config/deviceConfig';
import {useDocumentTitle} from 'App/helpers/hooks/useDocumentTitle';
import {removeSymbolsInText} from 'App/helpers/text/cleanTexts';
import type {ClaimRoutes} from 'App/navigation/routes';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useEffect, useRef, useState} from 'react';
import {type TextInput, View} from 'react-native';
import {BackButton, BarButton, CancelButton} from './BarButton';
import {BarRow} from './BarRow';
import type {BarProps} from './bar';

const STEPS = {
  orders: {
    subtitle: 'Шаг 1 из 3: выбор заказа',
    placeholder: 'Номер заказа',
    keyboardType: 'numeric',
    maxLength: 10,
    // Order numbers don't start with a zero.
    clean: (text: string) => removeSymbolsInText(text).replace(/^0+/, ''),
  },
  items: {
    subtitle: 'Шаг 2 из 3: выбор товаров',
    placeholder: 'Название товара или артикул',
    keyboardType: 'default',
    maxLength: undefined,
    clean: (text: string) => text,
  },
} as const;

const useFocusedField = (navigation: BarProps['navigation'], isSearchActive: boolean) => {
  const field = useRef<TextInput>(null);
  useEffect(() => {
    if (isSearchActive) {
      field.current?.focus();
    }
    // On iOS, focus the field of an open search again after a transition between screens.
    return deviceConfig.isIOS
      ? navigation.addListener('transitionEnd', () => field.current?.focus())
      : undefined;
  }, [navigation, isSearchActive]);
  return field;
};

/**
 * Header of the first steps of a claim, with a search field. The steps read the query from their
 * route params.
 */
export const ClaimNavBar = ({navigation, route}: BarProps) => {
  const styles = useStyles();
  const {query = ''} = route.params as ClaimRoutes['ClaimOrdersStep'];
  const isItemsStep = route.name === 'ClaimItemsStep';
  const {subtitle, clean, ...input} = STEPS[isItemsStep ? 'items' : 'orders'];
  useDocumentTitle(`Создание претензии. ${subtitle}`);
  const [isSearchActive, setIsSearchActive] = useState(!!query);
  const field = useFocusedField(navigation, isSearchActive);
  const [hasFocus, setHasFocus] = useState(false);

  const change = (typed: string) => navigation.setParams({query: clean(typed)});
  const clear = () => change('');

  return (
    <BarRow hasBorder={!isSearchActive}>
      {isSearchActive ? (
        <>
          <SearchField
            {...input}
            ref={field}
            value={query}
            onChangeText={change}
            onClear={query && hasFocus ? clear : undefined}
            onFocus={() => setHasFocus(true)}
            onBlur={() => setHasFocus(false)}
            withLens
            style={styles.field}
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
          <BackButton onPress={navigation.goBack} />
          <View style={styles.titles}>
            <FText style={styles.title} accessibilityRole="header">
              Создание претензии
            </FText>
            <FText style={styles.subtitle}>{subtitle}</FText>
          </View>
          <BarButton Icon={Search} label="Поиск" onPress={() => setIsSearchActive(true)} />
        </>
      )}
    </BarRow>
  );
};

const useStyles = themed(theme => ({
  field: {backgroundColor: theme.backgroundSecondary},
  titles: {flex: 1, alignItems: 'center'},
  title: {...Fonts.type.bold16, color: theme.text},
  subtitle: {...Fonts.type.base12, color: theme.textMuted},
}));
