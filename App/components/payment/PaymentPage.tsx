import {
  ExternalPage,
  type LoadPhase,
  type NavigationDecision,
} from 'App/components/externalPage/ExternalPage';
import {PromptPage} from 'App/components/externalPage/PromptPage';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {RetryLine} from 'App/components/ui/empty/RetryLine';
import {Page} from 'App/components/ui/layout/Page';
import {Loader} from 'App/components/ui/loading/Loader';
import {Notice} from 'App/components/ui/text/Notice';
import {deviceConfig} from 'App/config/deviceConfig';
import {useAppStore} from 'App/helpers/hooks/store';
import {useEffectWhenFocused} from 'App/helpers/hooks/useEffectWhenFocused';
import {
  getAppLinks,
  getPaymentPage,
  isPaymentEnd,
  isSplitPage,
  type OpenedPayment,
} from 'App/helpers/order/paymentPage';
import {closeExternalTab, openExternalTab} from 'App/platform/externalTab';
import {openFirst} from 'App/platform/openOutside';
import {appManifestSelector} from 'App/store/stuff';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {PaymentGatewayModal} from './PaymentGatewayModal';
import type {PaymentEvent} from './paymentSteps';
import {useBanks} from './useBanks';
import {type Payment, type PaymentState, usePayment} from './usePayment';
import {useSdkPayment} from './useSdkPayment';

type PaymentPageProps = {
  payment: Payment;
  /** Payment of an order that was just placed. */
  created?: OpenedPayment;
  /**
   * Called when the invoice is paid or can no longer be paid here, and when the user cancels.
   * `isPaid`: the server has confirmed the payment, or a guest has finished at the bank.
   */
  onFinish: (isPaid: boolean, channel?: OpenedPayment['channel']) => void;
};

type BankProps = {
  opened: OpenedPayment;
  orderId: number;
  onEvent: (event: PaymentEvent) => void;
  onCancel: () => void;
};

type PaymentAtBankProps = BankProps &
  Pick<PaymentState, 'answer' | 'isChecking'> & {
    /** Checks again whether the payment has arrived. */
    onCheck: () => void;
  };

/** Script for the bank's page. It reports the page's URL on every `message` event. */
const REPORT_URL_SCRIPT =
  "window.addEventListener('message', () => window.ReactNativeWebView.postMessage(location.href))";

const UNPAID = 'Деньги пока не поступили';
const UNKNOWN = 'Мы ещё не\u00a0знаем, прошла ли оплата';
const ADVICE =
  'Если вы заплатили, проверьте через минуту: банк сообщит нам об\u00a0этом. Если банк отказал, попробуйте ещё\u00a0раз.';
const GUESTS_ADVICE =
  'Если вы заплатили, банк сообщит нам об\u00a0этом. Если банк отказал, попробуйте ещё\u00a0раз.';
const ASK_AGAIN = 'Проверить ещё раз';

const BankPage = ({opened, onEvent, onCancel}: BankProps) => {
  const {getState} = useAppStore();
  const [{url, isOutside, fields}] = useState(() =>
    getPaymentPage(opened.gateway, appManifestSelector(getState()) ?? {}),
  );
  /** Called for each URL that the page visits. */
  const decide = (visitedUrl: string, phase: LoadPhase): NavigationDecision => {
    const isLoaded = phase === 'loaded';
    if (visitedUrl === url) {
      return isOutside ? 'outside' : 'stay';
    }
    if (isPaymentEnd(visitedUrl, isLoaded)) {
      return 'done';
    }
    // An instalment agreement ends without loading a new page, so the app wouldn't notice. Let the
    // page report its URL instead.
    if (isLoaded && !deviceConfig.isIOS && isSplitPage(visitedUrl)) {
      return {run: REPORT_URL_SCRIPT};
    }
    return 'stay';
  };
  return (
    <ExternalPage
      address={url}
      fields={fields}
      name="Оплата"
      decide={decide}
      onDone={visitedUrl => {
        // Some pages of the bank only contain links to the bank's app. Open the app, where the
        // payment continues.
        const appLinks = getAppLinks(visitedUrl);
        openFirst(appLinks);
        onEvent(appLinks.length ? 'interrupted' : 'ended');
      }}
      // A URL with "payment" means that the user has reached the end of an instalment agreement.
      // Send `interrupted` and not `ended`, so that guests are asked whether they have paid.
      onMessage={reportedUrl =>
        isSplitPage(reportedUrl) && reportedUrl.includes('payment') && onEvent('interrupted')
      }
      onReturn={() => onEvent('returned')}
      onBroken={() => onEvent('interrupted')}
      onCancel={onCancel}
    />
  );
};

/**
 * List of banks. The user may open several of them to pay the invoice, so the list stays until the
 * invoice is paid.
 */
const FastPayment = ({link, isChecking}: {link?: string; isChecking?: boolean}) => {
  const {banks, hasFailed, load} = useBanks(link);
  if (hasFailed) {
    return <RetryButton onPress={load} isOnlyStub />;
  }
  return banks ? (
    <PaymentGatewayModal banks={banks} isChecking={isChecking} />
  ) : (
    <Loader style={StyleSheet.absoluteFill} />
  );
};

/** Opens the bank's SDK, which covers the app with its own screens. */
const BankKit = (props: BankProps) => {
  useSdkPayment(props);
  return <Loader style={StyleSheet.absoluteFill} />;
};

const PaymentAtBank = ({answer, isChecking, onCheck, ...bank}: PaymentAtBankProps) => {
  const {channel, gateway} = bank.opened;
  return (
    <Page>
      {answer === 'lost' && (
        <View style={styles.line}>
          <RetryLine text="Не удалось узнать, прошла ли оплата." onPress={onCheck} />
        </View>
      )}
      {channel === 'banks' && answer === 'unpaid' && (
        <Notice
          title={UNPAID}
          titleStyle={Fonts.type.bold14}
          text={ADVICE}
          noticeActionText={ASK_AGAIN}
          onPressNoticeAction={onCheck}
          style={styles.notice}
        />
      )}
      {channel === 'banks' && <FastPayment link={gateway.url} isChecking={isChecking} />}
      {channel === 'kit' && <BankKit {...bank} />}
      {channel === 'page' && <BankPage {...bank} />}
    </Page>
  );
};

/**
 * Closes the browser tab that the pay button has opened for the bank, if the payment fails or the
 * payment page closes. A tab that already shows the bank's page stays open.
 */
const useCloseUnusedTab = (hasFailed: boolean) => {
  useEffect(() => closeExternalTab, []);
  useEffect(() => {
    if (hasFailed) {
      // The empty tab would cover the error message.
      closeExternalTab();
    }
  }, [hasFailed]);
};

/** Leads the user through the payment of an invoice until the server confirms it. */
export const PaymentPage = ({payment, created, onFinish}: PaymentPageProps) => {
  const {step, opened, answer, isChecking, sendEvent, checkWithLoader} = usePayment(
    payment,
    created,
  );
  const isOver = step === 'paid' || step === 'gone';
  // Wait until the page is focused, because `onFinish` may open another page.
  useEffectWhenFocused(() => {
    if (isOver) {
      onFinish(step === 'paid', opened?.channel);
    }
  }, isOver);
  useCloseUnusedTab(step === 'failed');

  const cancel = () => onFinish(false);
  const begin = () => {
    if (!payment.isSBP) {
      openExternalTab();
    }
    sendEvent('payPressed');
  };

  // A link has opened the page, so ask for a confirmation first.
  if (step === 'offered') {
    return (
      <PromptPage
        title={`Оплатить заказ №\u00a0${payment.orderId}?`}
        text="Дальше вы перейдёте в банк"
        button={{title: 'Перейти к оплате', onPress: begin}}
        secondButton={{title: 'Отменить', onPress: cancel}}
        testID="offeredPayment"
      />
    );
  }
  if (step === 'failed') {
    return (
      <RetryButton
        title="Не удалось открыть оплату"
        onPress={begin}
        textButton={{title: 'Оплатить позже', onPress: cancel}}
        isOnlyStub
      />
    );
  }
  // The user may have paid, but the server hasn't confirmed it.
  if (step === 'unconfirmed') {
    return (
      <PromptPage
        title={answer === 'unpaid' ? UNPAID : UNKNOWN}
        text={payment.isGuest ? GUESTS_ADVICE : ADVICE}
        button={
          payment.isGuest
            ? {title: 'Готово', onPress: () => sendEvent('ended')}
            : {title: ASK_AGAIN, onPress: () => sendEvent('checkPressed'), isLoading: isChecking}
        }
        secondButton={{title: 'Вернуться к оплате', onPress: begin}}
        testID="unconfirmedPayment"
      />
    );
  }
  if (step === 'paying' && opened) {
    return (
      <PaymentAtBank
        opened={opened}
        orderId={payment.orderId}
        answer={answer}
        isChecking={isChecking}
        onCheck={checkWithLoader}
        onEvent={sendEvent}
        onCancel={cancel}
      />
    );
  }
  return <Loader style={StyleSheet.absoluteFill} />;
};

const styles = StyleSheet.create({
  line: {paddingHorizontal: LAYOUT_INDENT},
  notice: {marginTop: 12, marginHorizontal: LAYOUT_INDENT},
});
