/*
 * Shows the onboarding modal with one or two pages. The modal takes no props, so `show` puts the
 * pages, the parameters, `visible: true` and `isLoaded: true` into the mock store.
 */
import type {OnboardingPage} from 'App/api/records/app';
import {OnBoardingModal} from 'App/components/shell/OnBoardingModal';
import {Fixtures} from 'App/fixtures/Fixtures';
import type {OnboardingParams} from 'App/store/onboarding';
import {MockStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';

export default {title: 'OnBoardingModal'} satisfies StoryFile;

const WELCOME: OnboardingPage = {
  imageUri: Fixtures.item.img,
  title: 'Всё для дома в одном месте',
  description: 'Добавляйте товары в избранное, и мы скажем, когда они подешевеют.',
  buttonTitle: 'Дальше',
};
/**
 * `WELCOME` is spread first, so the texts below replace its own and just the image is inherited.
 * The main button gets a handler with its parameters, and the second button lets the user put the
 * choice off.
 */
const PERMISSION: OnboardingPage = {
  ...WELCOME,
  title: 'Узнавайте о заказе первыми',
  description: 'Разрешите уведомления: расскажем, когда заказ приедет.',
  buttonTitle: 'Разрешить',
  buttonHandler: 'messagePermissions',
  buttonHandlerParams: {type: 'onBoardingPush'},
  secondButtonTitle: 'Не сейчас',
};

const show = (pages: OnboardingPage[], params: OnboardingParams) => () => (
  <MockStore
    state={{onboarding: {onBoarding: {visible: true, pages, params}}, stuff: {isLoaded: true}}}
  >
    <OnBoardingModal />
  </MockStore>
);

export const Welcome = show([WELCOME, PERMISSION], {id: 'greeting', type: 'new-user'});
export const Permission = show([PERMISSION], {id: 'push', type: 'common'});
export const WithStripes = show([WELCOME, PERMISSION], {
  id: 'news',
  type: 'common',
  withStripes: true,
  withDarkMode: true,
});
/**
 * Apart from its page, this differs from `Permission` just in the `id`: no separate flag asks for
 * a smaller modal.
 */
export const PartOfTheScreen = show([WELCOME], {id: 'partial_order', type: 'common'});
