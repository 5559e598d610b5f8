/*
 * Presses the button of a one-page onboarding and waits until the store marks it as hidden. The
 * known permissions get there through the callback of the request, the unknown one through the
 * ordinary handler.
 */
import {renderInApp} from 'App/components/renderInApp';
import {Sheet} from 'App/components/ui/sheet/CustomSwipeModal';
import {onboardingActions} from 'App/store/onboarding';
import {stuffActions} from 'App/store/stuff';
import {startTestStore} from 'App/workers/testStore';
import {userBindings} from 'App/workers/user/userBindings';
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {OnBoardingModal} from './OnBoardingModal';

// Loads the lazy sheet in advance, so that the button can be found right after rendering.
beforeAll(Sheet.load);

// Permissions can't be requested in tests, so the result is always "denied".
test.each([
  ['the notification permission', 'onBoardingPush'],
  ['the tracking permission', 'onBoardingTracking'],
  ['an unknown permission', 'unknown'],
])(
  'an onboarding button that asks for %s closes the last page, even if the permission is denied',
  async (_name, type) => {
    const {store} = startTestStore({}, ...userBindings);
    // A single page is also the last one, so its button closes the onboarding instead of turning
    // the page.
    const page = {
      buttonTitle: 'Разрешить',
      buttonHandler: 'messagePermissions',
      buttonHandlerParams: {type},
    };
    // `OnBoardingModal` renders nothing until the splash screen has ended.
    store.dispatch(stuffActions.splashLoading(true));
    store.dispatch(onboardingActions.showOnBoardingModal([page], {id: 'greeting'}));
    renderInApp(<OnBoardingModal />, {store});
    await act(async () => fireEvent.press(screen.getByText('Разрешить')));
    await waitFor(() => expect(store.getState().onboarding.onBoarding.visible).toBe(false));
  },
);
