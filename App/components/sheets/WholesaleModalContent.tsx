/*
 * Shows the wholesale prices of an item as a web page inside a sheet, above a footer that leads to
 * the general terms. The page address depends on the server, the item and the colour theme. A
 * loader covers the frame until that address has finished loading, and a failed load offers a
 * retry that builds the frame anew.
 */
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Loader} from 'App/components/ui/loading/Loader';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Frame} from 'App/platform/Frame';
import type {SheetParams} from 'App/store/sheets';
import {stuffActions} from 'App/store/stuff';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useState} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {getWholesalePage, getWholesaleTerms} from './wholesalePage';

export const WholesaleModalContent = ({itemSid: sid}: SheetParams['Wholesale']) => {
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const serverUrl = useAppSelector(({settings}) => settings.serverUrl);
  const page = getWholesalePage({serverUrl, sid, isDarkMode});
  // Holds the address that finished loading, not a plain flag. If the theme changes the address,
  // the two no longer match, and the loader returns without any reset.
  const [loadedPage, setLoadedPage] = useState<string>();
  // Used as the `key` of the frame: a new number makes React discard the old frame and mount a
  // fresh one.
  const [attempt, setAttempt] = useState(0);

  // Both updates are needed. A retry keeps the same address, so without clearing `loadedPage` the
  // loader could stay hidden, and without a new key the frame wouldn't be mounted again.
  const loadAgain = () => {
    setLoadedPage(undefined);
    setAttempt(attempt + 1);
  };

  // Closes the sheet first, so that it doesn't stay open over the terms screen. `tabName` comes
  // after the spread and therefore wins over a value of the same name in the terms.
  const openTerms = () => {
    dispatch(stuffActions.hideSwipeModal());
    dispatch(
      stuffActions.handlerAction('navigate', {
        navigateTo: 'Info',
        navigateParams: {
          ...getWholesaleTerms({serverUrl, isDarkMode}),
          tabName: 'ContentScreens',
        },
      }),
    );
  };

  return (
    <>
      <View style={ApplicationStyles.flex}>
        <Frame
          key={attempt}
          uri={page}
          title="Оптовые цены"
          onLoadEnd={() => setLoadedPage(page)}
          script={Constants.injectDisabeZoomJsvaScript}
          renderError={() => <RetryButton onPress={loadAgain} isOnlyStub />}
          style={ApplicationStyles.flex}
        />
        {loadedPage !== page && <Loader style={[StyleSheet.absoluteFill, styles.loader]} />}
      </View>
      <TouchableOpacity
        onPress={openTerms}
        style={styles.footer}
        accessibilityRole="button"
        accessibilityLabel="Подробнее про оптовые цены и дополнительную скидку"
      >
        <FText style={styles.title}>Подробнее про оптовые цены</FText>
        <FText style={styles.subtitle}>и дополнительную скидку</FText>
      </TouchableOpacity>
    </>
  );
};

/**
 * Read once when the module loads, so these values can't change while the app runs.
 */
const {hasNotch, isIOS} = deviceConfig;

/**
 * The notch is checked first: a device with one gets 16 below the footer, an iOS device without
 * one gets 8, and other devices get 0.
 */
const useStyles = themed(theme => {
  // Spread after the font in both text styles, so this colour and alignment win over any in the
  // font. `as const` keeps 'center' a literal type, which style types require.
  const text = {color: theme.accent, textAlign: 'center'} as const;
  return {
    loader: {backgroundColor: theme.background},
    footer: {
      width: '100%',
      paddingTop: 16,
      paddingBottom: hasNotch ? 16 : isIOS ? 8 : 0,
      borderTopWidth: 1,
      borderTopColor: theme.barBorder,
    },
    title: {...Fonts.type.bold16, ...text},
    subtitle: {...Fonts.type.base12, ...text},
  };
});
