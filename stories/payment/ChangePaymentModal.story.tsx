import {ChangePaymentModal} from 'App/components/payment/ChangePaymentModal';
import {withStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';

export default {
  title: 'ChangePaymentModal',
  decorators: [
    withStore({
      stuff: {appManifest: {showBonus: true}},
      order: {
        orderPaymentTypes: {
          123: {
            answered: '123',
            data: [
              {
                items: [
                  {id: 8, name: 'Онлайн картой', selected: false},
                  {id: 18, name: 'Яндекс Пэй', selected: true},
                ],
              },
              {
                title: 'Через партнёров',
                items: [
                  {id: 7, name: 'Подели', selected: false},
                  {id: 16, name: 'Яндекс Сплит', selected: false},
                  {id: 6, name: 'Долями', selected: false},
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
