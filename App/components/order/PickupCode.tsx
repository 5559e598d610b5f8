import {Barcode} from 'App/components/icons/actions';
import {Button} from 'App/components/ui/buttons/Button';
import {SheetScrollView} from 'App/components/ui/sheet/SheetScrollView';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {raiseBrightness} from 'App/platform/screenBrightness';
import {selectPickupCode} from 'App/store/pickupCode';
import {stuffActions} from 'App/store/stuff';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useEffect} from 'react';
import {type StyleProp, TouchableOpacity, View, type ViewStyle} from 'react-native';
import QRCode from 'react-native-qrcode-svg';

const Code = ({size}: {size: number}) => {
  const pickupCode = useAppSelector(selectPickupCode);
  const styles = useStyles();
  return (
    <View style={styles.code} role="img" accessibilityLabel="QR-код">
      <QRCode value={pickupCode} size={size} quietZone={16} />
    </View>
  );
};

const SHOW_IT = 'Покажите QR-код сотруднику для получения заказа';

export const PickupCode = ({style}: {style?: StyleProp<ViewStyle>}) => {
  const dispatch = useAppDispatch();
  const styles = useStyles();
  return (
    <TouchableOpacity
      style={[styles.tile, style]}
      onPress={() => dispatch(stuffActions.showSwipeModal('PickupCode'))}
      accessibilityRole="button"
      accessibilityLabel={SHOW_IT}
    >
      <Code size={120} />
      <FText style={styles.text}>{SHOW_IT}</FText>
    </TouchableOpacity>
  );
};

/** Button that opens the QR code, for places without enough space to show it. */
export const PickupCodeButton = () => {
  const dispatch = useAppDispatch();
  const styles = useStyles();
  return (
    <TouchableOpacity
      style={styles.button}
      onPress={() => dispatch(stuffActions.showSwipeModal('PickupCode'))}
      accessibilityRole="button"
      accessibilityLabel="Показать QR-код для получения заказа"
    >
      <Barcode />
    </TouchableOpacity>
  );
};

const SHOW_AT_POINT = 'Покажите QR-код сотруднику пункта выдачи для получения заказа';

/** QR code for pages that show an error, so that users can still collect their orders. */
export const PickupCodePanel = () => {
  const styles = useStyles();
  return (
    <View style={styles.panel}>
      <FText style={styles.title} accessibilityRole="header">
        Получение заказа
      </FText>
      <Code size={200} />
      <FText style={styles.hint}>{SHOW_AT_POINT}</FText>
    </View>
  );
};

export const PickupCodeSheet = () => {
  const dispatch = useAppDispatch();
  const styles = useStyles();
  useEffect(raiseBrightness, []);
  return (
    <SheetScrollView contentContainerStyle={styles.sheet}>
      <Code size={172} />
      <FText style={styles.hint}>{SHOW_AT_POINT}</FText>
      <Button
        type="primaryS"
        title="Понятно"
        onPress={() => dispatch(stuffActions.hideSwipeModal())}
      />
    </SheetScrollView>
  );
};

const useStyles = themed(theme => ({
  tile: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 16,
    marginBottom: 16,
    padding: 8,
    borderRadius: 8,
    backgroundColor: theme.card,
    boxShadow: '0 1px 4px rgba(0, 0, 0, 0.16)',
  },
  // Scanners need a light background.
  code: {overflow: 'hidden', borderRadius: 8, backgroundColor: Colors.white},
  text: {...Fonts.type.base14, flex: 1, color: theme.text},
  button: {
    flex: 1,
    minWidth: 96,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 4,
    backgroundColor: Colors.taviBlue,
  },
  panel: {
    alignItems: 'center',
    rowGap: 16,
    paddingTop: 24,
    paddingHorizontal: 16,
    paddingBottom: 48,
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    backgroundColor: theme.background,
  },
  title: {...Fonts.type.bold20, color: theme.text},
  sheet: {alignItems: 'center', rowGap: 24, paddingHorizontal: 16, paddingBottom: 40},
  hint: {...Fonts.type.base16, maxWidth: 448, textAlign: 'center', color: theme.text},
}));
