/*
 * Builds the organiser's info sheet from the current purchase, the selected city and the app
 * settings. While the purchase is open, it starts with a block that closes the purchase, which is
 * enabled only when no request is left to process. Closing takes a confirmation, then a request
 * through the form helper, and on success leaves the sheet for the profile. The contact rows and
 * the rules don't depend on the state of the purchase.
 */
import {FormMessage} from 'App/components/forms/FormMessage';
import {useForm} from 'App/components/forms/useForm';
import {ArrowTickRight} from 'App/components/icons';
import type {IconComponent} from 'App/components/icons/glyph';
import {Mail, Phone} from 'App/components/icons/people';
import {Button} from 'App/components/ui/buttons/Button';
import {Row as ListRow} from 'App/components/ui/layout/Row';
import {Separator} from 'App/components/ui/layout/Separator';
import {SheetScrollView} from 'App/components/ui/sheet/SheetScrollView';
import {Constants} from 'App/config/Constants';
import {settings} from 'App/config/settings';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import {getDialogAction} from 'App/platform/dialogs';
import {openOutside, openPhoneApp} from 'App/platform/openOutside';
import {jpActions, requestsInOrderSelector, selectPurchase} from 'App/store/jp';
import {selectedCity} from 'App/store/location';
import {stuffActions} from 'App/store/stuff';
import {ApplicationStyles, LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {useTheme} from 'App/theme/theme';
import {themed} from 'App/theme/themed';
import {StyleSheet, View} from 'react-native';
import {openRules} from './openRules';
import {Row} from './Row';

/** Closes a joint purchase for new requests. All existing requests must be processed first. */
const ClosePurchase = ({purchaseId, canClose}: {purchaseId: number; canClose: boolean}) => {
  // `canClose` is worked out by the parent from the store. This component only combines it with
  // the state of the form.
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const {message, button} = useForm({
    initial: {},
    send: (_nothing, reply) => dispatch(jpActions.closePurchaseRequest({purchaseId, ...reply})),
    // Runs only after the server has accepted the closing. The sheet is hidden first, then the
    // profile opens, and the dialog comes last so that it appears over the final screen. Without a
    // navigation handle, the second step is skipped and the dialog still appears.
    onSuccess: () => {
      dispatch(stuffActions.hideSwipeModal());
      getInstance()?.popTo('Main', {
        screen: 'TabProfile',
        params: {screen: 'Profile'},
      });
      getDialogAction(
        'Закупка успешно завершена',
        'К вам не будут приходить новые заявки, пока вы снова не откроете закупку.',
        [{text: 'Понятно'}],
      );
    },
    failureAfterLeaving: {message: 'Приём заявок не закрыт'},
  });
  // Sends nothing by itself. The form's own `onPress` is attached to the confirming button of the
  // dialog, so cancelling leaves the purchase open.
  const confirmClosing = () =>
    getDialogAction('Закрыть приём заявок?', 'Участники больше не смогут отправлять вам заявки.', [
      {text: 'Отмена', style: 'cancel'},
      {text: 'Закрыть', onPress: button.onPress},
    ]);
  // `onPress` and `disabled` must stay after the spread of `button`, because they replace its
  // values: a press asks for confirmation first, and unprocessed requests disable the button in
  // addition to the form. The test id ends in "true" when closing is not possible. `Row` here is
  // the one from this folder, while the one from `ui/layout` is imported as `ListRow`.
  return (
    <View style={styles.closing}>
      <Row type="header" title="Приём заявок открыт" />
      <FormMessage message={message} />
      <Button
        {...button}
        type="primaryM"
        title="Закрыть приём заявок"
        onPress={confirmClosing}
        disabled={button.disabled || !canClose}
        testID={`closeJP-${!canClose}`}
      />
      <Row
        type="subtitle"
        title="Чтобы закрыть приём заявок, нужно обработать все заявки: добавить их в заказ, либо удалить."
      />
    </View>
  );
};

/**
 * Everything except `Icon` is handed to the list row unchanged.
 */
type ContactProps = {title: string; description: string; Icon: IconComponent; onPress: () => void};

/**
 * The icon is a component rather than an element, so that this row can give it the text colour of
 * the current theme.
 */
const Contact = ({Icon, ...row}: ContactProps) => {
  const theme = useTheme();
  const styles = useStyles();
  return (
    <ListRow
      {...row}
      titleStyle={styles.contact}
      rightIcon={<Icon color={theme.text} />}
      rightIconStyle={styles.icon}
      style={styles.row}
    />
  );
};

/**
 * Content of a sheet for organisers of joint purchases: contacts, rules, and a button that closes
 * the purchase.
 */
export const InfoPage = () => {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const purchase = useAppSelector(selectPurchase);
  const idsInOrder = useAppSelector(requestsInOrderSelector);
  const {phone = ''} = useAppSelector(selectedCity);
  const {purchaseEmail, purchasePhoneExtension} = settings;
  // A missing count is treated as zero. With 0 new requests, 2 approved ones and none in the
  // order, the result is true and closing is disabled. Requests already chosen for the order also
  // block it until the order is placed or they are taken out.
  const hasOpenRequests =
    !!purchase?.request_count_new || !!purchase?.request_count_approved || idsInOrder.length > 0;
  // Hide the sheet before opening the rules, so that it doesn't stay over them.
  const showRules = () => {
    dispatch(stuffActions.hideSwipeModal());
    openRules();
  };
  // The closing block needs both a loaded purchase and the open status. Without a purchase the
  // comparison fails, and only the contacts and rules are shown.
  return (
    <SheetScrollView contentContainerStyle={styles.page}>
      {purchase?.jp_status_id === Constants.JPStatus.open && (
        <ClosePurchase purchaseId={purchase.id} canClose={!hasOpenRequests} />
      )}
      <Contact
        title={purchaseEmail}
        description="E-mail консультации по СП"
        Icon={Mail}
        onPress={() => openOutside(`mailto:${purchaseEmail}`)}
      />
      <Contact
        title={`${phone} доб. ${purchasePhoneExtension}`}
        description="Телефон консультации по СП"
        Icon={Phone}
        // The phone pauses at the comma before it dials the extension.
        onPress={() => openPhoneApp(`${phone},${purchasePhoneExtension}`)}
      />
      <Separator />
      <ListRow
        title="Правила совместных покупок"
        titleStyle={Fonts.type.base16}
        rightIcon={<ArrowTickRight />}
        onPress={showRules}
        style={styles.row}
      />
      <Separator />
    </SheetScrollView>
  );
};

/**
 * `flatten` turns the shared style into a plain object, which can be spread whatever form it was
 * registered in. The radius of 24 is half of the icon's 48, which makes its background a circle.
 */
const useStyles = themed(theme => ({
  page: {
    ...StyleSheet.flatten(ApplicationStyles.formColumn),
    paddingHorizontal: LAYOUT_INDENT,
    paddingVertical: 16,
  },
  closing: {gap: 16, marginBottom: 24},
  row: {minHeight: 64},
  contact: Fonts.type.bold16,
  icon: {
    width: 48,
    height: 48,
    borderRadius: 24,
    alignItems: 'center',
    backgroundColor: theme.controlSecondary,
  },
}));
