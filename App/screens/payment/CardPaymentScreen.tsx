import type {OrderPayment} from 'App/api/records/payment';
import {DropDownText} from 'App/components/blocks/texts/DropDownText';
import {ArrowTickDown, CloseIcon} from 'App/components/icons';
import {MasterCard, Mir, Visa} from 'App/components/icons/payment';
import {PaymentCheck} from 'App/components/payment/PaymentCheck';
import {payInvoice} from 'App/components/payment/payOrder';
import {SberCredit} from 'App/components/payment/SberCredit';
import {useInvoices} from 'App/components/payment/useInvoices';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Loader} from 'App/components/ui/loading/Loader';
import {CustomSwipeModal} from 'App/components/ui/sheet/CustomSwipeModal';
import {SheetClose} from 'App/components/ui/sheet/SheetClose';
import {FText} from 'App/components/ui/text/FText';
import {Notice} from 'App/components/ui/text/Notice';
import {Constants} from 'App/config/Constants';
import {useAppSelector} from 'App/helpers/hooks/store';
import {getUrlParam} from 'App/helpers/navigation/links';
import {getOrderId} from 'App/helpers/order/orderId';
import type {PaymentButtonType} from 'App/helpers/order/orders';
import {pluralize} from 'App/helpers/text/plurals';
import type {ScreenProps} from 'App/navigation/screen';
import {CssView} from 'App/platform/CssView';
import {openExternalTab} from 'App/platform/externalTab';
import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {selectSberbankAuthorize, selectUserID} from 'App/store/user';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useEffect, useState} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {CreditLines} from './CreditLines';

const SAFETY = `Данные вашей банковской карты используются только в момент совершения операции и передаются в зашифрованном виде по защищённому протоколу в банк-эквайер. Реквизиты вашей банковской карты не сохраняются в интернет-магазине ${Constants.baseName} и, соответственно, не могут быть переданы третьим лицам ни при каких обстоятельствах`;
const RETURNS =
  'Не подошёл товар? В соответствии с законом «О защите прав потребителей» вы можете его вернуть, а денежные средства будут переведены на банковскую карту, с которой был осуществлён платёж. Порядок возврата средств уточняйте у вашего менеджера.';

type InvoicesProps = {orderId: number; isSBP?: boolean; secret?: string};

const UnpaidInvoices = ({
  invoices,
  orderId,
  isSBP,
  secret,
}: InvoicesProps & {invoices: OrderPayment[]}) => {
  const hasCredit = useAppSelector(
    state => selectSberbankAuthorize(state) && !!state.user.sberCreditLimit?.success,
  );
  /** Invoice to pay on credit. Still set while the sheet with its credit lines closes. */
  const [creditInvoice, setCreditInvoice] = useState<OrderPayment>();
  const [isChoosing, setIsChoosing] = useState(false);
  /** Opens the payment. `contactNumber` is the number of the credit line to pay from. */
  const pay = (invoice: OrderPayment, type: PaymentButtonType, contactNumber?: string) => {
    // In browsers, the bank's page opens in a tab. The fast payment system opens the app of a bank,
    // so it needs none.
    if (type !== 'sbp') {
      openExternalTab();
    }
    payInvoice(orderId, invoice, {type, contactNumber, secret});
  };
  const press = (invoice: OrderPayment, type: PaymentButtonType) => {
    const isOnCredit = type === 'sber_green';
    if (isOnCredit && (invoice.credit_limits?.length ?? 0) > 1) {
      setCreditInvoice(invoice);
      setIsChoosing(true);
    } else {
      pay(invoice, type);
    }
  };
  const close = () => setIsChoosing(false);
  // Only one button has to set up the SDK of SberPay.
  const firstSberPayInvoice = invoices.find(
    ({paymentButton}) => paymentButton?.type === 'sber_pay',
  );
  return (
    <>
      {invoices.map(invoice => (
        <PaymentCheck
          key={invoice.id}
          item={invoice}
          isSBP={isSBP}
          hasCredit={hasCredit}
          onPay={press}
          withSetupSberPaySDK={invoice === firstSberPayInvoice}
        />
      ))}
      <CustomSwipeModal
        visible={isChoosing}
        onHideModal={close}
        showHeader
        HeaderRightIcon={SheetClose}
        onPressHeaderRightButton={close}
      >
        <CreditLines
          lines={creditInvoice?.credit_limits ?? []}
          onPay={contactNumber => {
            close();
            if (creditInvoice) {
              pay(creditInvoice, 'sber_green', contactNumber);
            }
          }}
        />
      </CustomSwipeModal>
    </>
  );
};

/** Collapsed at first if other invoices are unpaid. */
const PaidInvoices = ({invoices, total}: {invoices: OrderPayment[]; total: number}) => {
  const styles = useStyles();
  const [isOpen, setIsOpen] = useState(invoices.length === total);
  return (
    <>
      <TouchableOpacity
        style={styles.fold}
        onPress={() => setIsOpen(!isOpen)}
        accessibilityRole="button"
        accessibilityLabel="Оплачено"
        aria-expanded={isOpen}
      >
        <FText style={styles.counter}>
          Оплачено ({invoices.length}/{total})
        </FText>
        <CssView style={[styles.arrow, {transform: [{rotate: isOpen ? '-180deg' : '0deg'}]}]}>
          <ArrowTickDown color={styles.counter.color} />
        </CssView>
      </TouchableOpacity>
      {isOpen && invoices.map(invoice => <PaymentCheck key={invoice.id} item={invoice} isPaid />)}
    </>
  );
};

const Questions = ({areOpen}: {areOpen: boolean}) => {
  const styles = useStyles();
  return (
    <View style={styles.questions}>
      <DropDownText title="Безопасная оплата" isOpened={areOpen}>
        <FText style={styles.text}>{SAFETY}</FText>
        <FText style={styles.accepted}>К оплате принимаются</FText>
        <View style={styles.cards}>
          <Mir />
          <Visa />
          <MasterCard />
        </View>
      </DropDownText>
      <DropDownText title="Возврат товара" description={RETURNS} isOpened={areOpen} />
    </View>
  );
};

/** Returns the second half of the page's title, after "Оплата заказа". */
const getStateText = ({unpaid, paid}: {unpaid: OrderPayment[]; paid: OrderPayment[]}) => {
  const total = unpaid.length + paid.length;
  if (!total) {
    // The order is cancelled, or paid on receipt.
    return 'сейчас не\u00a0нужна';
  }
  return unpaid.length
    ? `разделена на ${total} ${pluralize(total, 'часть', 'части', 'частей')}`
    : 'завершена';
};

const Invoices = ({orderId, isSBP, secret}: InvoicesProps) => {
  const styles = useStyles();
  const {invoices, hasFailed, isLoading, load} = useInvoices(orderId, secret);
  const isUser = !!useAppSelector(selectUserID);
  if (!invoices) {
    return hasFailed ? (
      <RetryButton onPress={load} needLogin={!isUser && !secret} isOnlyStub />
    ) : (
      <Loader style={StyleSheet.absoluteFill} />
    );
  }
  const {unpaid, paid} = invoices;
  const total = unpaid.length + paid.length;
  const hasProblem = hasFailed || unpaid.some(({paymentButton}) => paymentButton?.isDisabled);
  const hasCredit = unpaid.some(({type}) => type === 'installment' || type === 'credit');
  return (
    <ScrollView contentContainerStyle={styles.page} testID="cardPaymentList">
      <FText style={styles.title} accessibilityRole="header">
        {`Оплата заказа №\u202f${orderId}\n${getStateText(invoices)}`}
      </FText>
      {hasProblem && (
        <View style={styles.notice}>
          <Notice
            text="Что-то пошло не так. Пожалуйста, перезагрузите экран"
            noticeActionText={isLoading ? 'Обновляем…' : 'Обновить'}
            onPressNoticeAction={load}
          />
        </View>
      )}
      {hasCredit && (
        <View style={styles.credit}>
          <SberCredit />
        </View>
      )}
      {unpaid.length > 0 && (
        <>
          <FText style={[styles.counter, styles.waiting]}>
            Ждут оплаты ({unpaid.length}/{total})
          </FText>
          <UnpaidInvoices invoices={unpaid} orderId={orderId} isSBP={isSBP} secret={secret} />
        </>
      )}
      {paid.length > 0 && <PaidInvoices invoices={paid} total={total} />}
      <Questions areOpen={!paid.length} />
    </ScrollView>
  );
};

/**
 * Lists the invoices of an order, and lets the user pay them. The server may have split the payment
 * into several invoices.
 */
const CardPaymentScreen = ({navigation, route}: ScreenProps<'CardPayment'>) => {
  useEffect(() => {
    const close = {Icon: CloseIcon, label: 'Закрыть', onPress: () => navigation.goBack()};
    navigation.setParams({data: [close]});
  }, [navigation]);
  const {referer, isSBP} = route.params;
  const orderId = getOrderId(route.params);
  return orderId ? (
    <Invoices
      key={orderId}
      orderId={orderId}
      isSBP={isSBP}
      secret={getUrlParam(referer, 'secret=') || undefined}
    />
  ) : (
    <EmptyData type="nothingFound" />
  );
};

const useStyles = themed(theme => ({
  page: {width: '100%', maxWidth: 480, alignSelf: 'center', paddingTop: 16, paddingBottom: 48},
  title: {
    ...Fonts.type.bold20,
    marginHorizontal: LAYOUT_INDENT,
    textAlign: 'center',
    color: theme.text,
  },
  notice: {marginTop: 16, marginHorizontal: LAYOUT_INDENT},
  credit: {marginTop: 16, marginHorizontal: LAYOUT_INDENT},
  counter: {...Fonts.type.bold16, color: theme.text},
  waiting: {marginTop: 24, marginBottom: 12, marginHorizontal: LAYOUT_INDENT},
  fold: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 48,
    marginTop: 8,
    paddingHorizontal: LAYOUT_INDENT,
  },
  arrow: {
    transitionProperty: 'transform',
    transitionDuration: '230ms',
    transitionTimingFunction: 'linear',
  },
  questions: {gap: 8, marginTop: 16, marginHorizontal: LAYOUT_INDENT},
  text: {...Fonts.type.base14, color: theme.text},
  accepted: {...Fonts.type.bold14, marginTop: 16, marginBottom: 8, color: theme.text},
  cards: {flexDirection: 'row', gap: 8},
}));

export default CardPaymentScreen;
