/*
 * Renders PaymentButton for a range of payment types through a small factory that fixes the type
 * and returns a component without props. A Dark export is the very same function object as the
 * story it is assigned from, so nothing inside the render function can tell the two apart; any
 * difference has to come from outside it.
 */
import {PaymentButton} from 'App/components/payment/PaymentButton';
import type {PaymentButtonType} from 'App/helpers/order/orders';
import type {StoryFile} from '../helpers/story';

export default {title: 'PaymentButton'} satisfies StoryFile;

/**
 * Returns a function rather than an element, so the JSX is built on each render and not when the
 * module loads.
 */
const show = (buttonType: PaymentButtonType) => () => <PaymentButton buttonType={buttonType} />;

export const Regular = show('default');
export const Dark = Regular;
export const SberGreen = show('sber_green');
export const SberGreenDark = SberGreen;
export const SberMulti = show('sber_multi');
export const SberCreditMultiDark = SberMulti;
export const Sbp = show('sbp');
export const SbpDark = Sbp;
export const SberCredit = show('sber_credit');
export const SberCreditDark = SberCredit;
export const SberInstallment = show('sber_installment');
export const SberInstallmentDark = SberInstallment;
export const YandexSplit = show('yandex_split');
export const YandexSplitDark = YandexSplit;
export const Dolyami = show('dolyami');
export const DolyamiDark = Dolyami;
export const Podeli = show('podeli');
export const PodeliDark = Podeli;
export const YandexPay = show('yandex_pay');
export const YandexPayDark = YandexPay;
/**
 * Written out in full because show passes buttonType alone and has no way to set isLoading or
 * isDisabled.
 */
export const Loading = () => <PaymentButton buttonType="t_pay" isLoading />;
export const Waiting = () => <PaymentButton buttonType="sbp" isDisabled />;
