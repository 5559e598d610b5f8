/*
 * Shows a balance item with a number, with a stub text, with a currency and with an info handler.
 */
import {BalanceItem} from 'App/components/payment/BalanceItem';
import {Constants} from 'App/config/Constants';
import {action} from '../helpers/action';
import type {StoryFile} from '../helpers/story';

export default {title: 'BalanceItem'} satisfies StoryFile;

/**
 * renderImage is supplied but returns null, so these items are drawn without a picture.
 */
const ROW = {isRow: false, renderImage: () => null};

export const Bonus = () => <BalanceItem {...ROW} text="Бонусы" balance={123} />;
export const WithStub = () => (
  <BalanceItem {...ROW} text={`${Constants.bonusStubText}${Constants.bonusStubText}`} />
);
/**
 * An eight-digit balance shows how a long sum sits beside its currency sign.
 */
export const WithCurrency = () => (
  <BalanceItem {...ROW} text="Кредитный лимит" balance={12345678} currencySign="₽" />
);
export const WithLink = () => (
  <BalanceItem {...ROW} text="О покупках в рассрочку" onPressInfo={action('onPressInfo')} />
);
