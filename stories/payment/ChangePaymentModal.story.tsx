/*
 * Shows the modal for changing an order's payment type. The options do not come in as props: a
 * decorator seeds the mock store with two groups of them under an order id. The stories pass that
 * same id and differ only in withButton.
 */
import {ChangePaymentModal} from 'App/components/payment/ChangePaymentModal';
import {toRawUri} from 'App/fixtures/shop/pictures';
import {withStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';

/**
 * Gives the light and the dark theme the same icon address.
 */
const toIcons = (iconUrl: string) => ({iconUrl, iconUrlDark: iconUrl});
const card = toIcons(toRawUri(require('App/Images/payments/card.svg')));
const wallet = toIcons(toRawUri(require('App/Images/payments/wallet.svg')));
const split = toIcons(toRawUri(require('App/Images/payments/split.svg')));

/**
 * The key 123 must match the orderId in the stories, and loadedKey repeats it as a string. Across
 * both groups exactly one item, id 18, is selected.
 */
export default {
  title: 'ChangePaymentModal',
  decorators: [
    withStore({
      stuff: {appManifest: {showBonus: true}},
      order: {
        orderPaymentTypes: {
          123: {
            loadedKey: '123',
            data: [
              {
                items: [
                  {id: 8, name: 'Онлайн картой', ...card, selected: false},
                  {id: 18, name: 'Яндекс Пэй', ...wallet, selected: true},
                ],
              },
              {
                title: 'Через партнёров',
                items: [
                  {id: 7, name: 'Подели', ...split, selected: false},
                  {id: 16, name: 'Яндекс Сплит', ...split, selected: false},
                  {id: 6, name: 'Долями', ...split, selected: false},
                ],
              },
            ],
          },
        },
      },
    }),
  ],
} satisfies StoryFile;

export const Regular = () => <ChangePaymentModal orderId={123} />;
export const RegularWithButton = () => <ChangePaymentModal orderId={123} withButton />;
