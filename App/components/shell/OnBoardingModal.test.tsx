import {renderInApp} from 'App/components/renderInApp';
import {Sheet} from 'App/components/ui/sheet/CustomSwipeModal';
import {onboardingActions} from 'App/store/onboarding';
import {stuffActions} from 'App/store/stuff';
import {startTestStore} from 'App/workers/testStore';
import {userBindings} from 'App/workers/user/userBindings';
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {OnBoardingModal} from './OnBoardingModal';

beforeAll(Sheet.load);

// Where a permission can't be asked for, as here, the answer is "no".
test.each(['onBoardingPush', 'onBoardingTracking', 'unknown'])(
  'a page that asks for a permission (%s) lets go of the user whatever the answer is',
  async type => {
    const {store} = startTestStore({}, ...userBindings);
    const page = {
      buttonTitle: 'Разрешить',
      buttonHandler: 'messagePermissions',
      buttonHandlerParams: {type},
    };
    store.dispatch(stuffActions.splashLoading(true));
    store.dispatch(onboardingActions.showOnBoardingModal([page], {id: 'greeting'}));
    renderInApp(<OnBoardingModal />, {store});
    await act(async () => fireEvent.press(screen.getByText('Разрешить')));
    await waitFor(() => expect(store.getState().onboarding.onBoarding.visible).toBe(false));
  },
);
