/*
 * Shows the swipe sheet with each kind of content that the stories name. SwipeModal itself gets no
 * props: show puts a visible request, made of a type and its parameters, into the mock store, and
 * the sheet is rendered inside it.
 */
import {SwipeModal} from 'App/components/sheets/SwipeModal';
import type {SheetRequest} from 'App/store/sheets';
import {noop} from '../helpers/action';
import {MockStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';

export default {title: 'SwipeModal'} satisfies StoryFile;

/**
 * Takes the request as a rest tuple, so the compiler checks the parameters against the sheet type.
 * When they are omitted, as for PickupCode, an empty object is stored.
 */
const show =
  (...[type, params = {}]: SheetRequest) =>
  () => (
    <MockStore state={{stuff: {swipeModal: {visible: true, type, params}}}}>
      <SwipeModal />
    </MockStore>
  );

export const Text = show('Text', {
  titleModal: 'О доставке',
  text: 'Курьер позвонит за час до приезда. Если планы изменились, доставку можно перенести в заказе.',
});
export const Html = show('HtmlView', {
  titleModal: 'Условия',
  title: 'Возврат товара',
  text: '<p>Вернуть товар можно в течение <b>14 дней</b>. <a href="/refund/">Подробнее</a></p>',
});
/**
 * The comparison handler is explicitly undefined, so this menu carries three working actions.
 */
export const Picker = show('Picker', {
  pickerData: {
    type: 'arrivalItem',
    inWish: true,
    actions: {
      toggleWish: noop,
      showAnalogues: noop,
      toggleWaiting: noop,
      toggleComparison: undefined,
    },
  },
});
/**
 * fetchingPath is a dotted path into the stuff slice, where show itself sets only swipeModal.
 */
export const Fetching = show('Picker', {
  fetchingPath: 'stuff.isConnected',
  pickerData: {type: 'list', actions: {showAnalogues: noop, toggleComparison: noop}},
});
const question = {title: 'Удалить вопрос?', description: 'Его нельзя будет вернуть.'};
export const Confirmation = show('Confirmation', {
  hideHeader: true,
  ...question,
  buttonTitle: 'Отмена',
  secondButtonTitle: 'Удалить',
});
export const Wholesale = show('Wholesale', {itemSid: 1});
export const TextWithLinks = show('TextWithLinks', {
  titleModal: 'Скидка',
  text: 'Условия акции: https://www.tavimart.ru/rules/',
});
/**
 * The names in braces in the template match the keys of data, phone and mail; renaming one means
 * renaming the other.
 */
export const TemplateText = show('TemplateText', {
  titleModal: 'Помощь с заказом',
  template: 'Позвоните {phone} или напишите на {mail}.',
  data: {
    phone: {type: 'phone', value: '8 800 100-00-00'},
    mail: {type: 'mail', value: 'help@tavimart.ru'},
  },
});
export const PickupCode = show('PickupCode');
export const Advertiser = show('Advertiser', {
  name: 'ООО «Ромашка»',
  erid: '2Vtz',
  handlePressCopy: noop,
});
export const WishSignIn = show('WishSignIn', {onSuccess: noop});
