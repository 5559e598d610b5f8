import {NavBarSpacer} from 'App/components/ui/NavBarSpacer';
import {Snackbar} from 'App/components/ui/Snackbar';
import {SwipeModal} from 'App/components/ui/SwipeModal';
import {Toasts} from 'App/components/ui/Toasts';
import {useAppSelector} from 'App/helpers/hooks/store';
import {NavigationContainer} from 'App/navigation/NavigationContainer';
import {Platform} from 'react-native';
import {NotificationContainer} from './NotificationContainer';
import {OnBoardingModal} from './OnBoardingModal';
import {ServicesContainer} from './ServicesContainer';

/** The app behind its gate: the screens, what lies over them, and what listens beside them. */
const RunningApp = () => {
  const isSwipeModalOpen = useAppSelector(({stuff}) => stuff.swipeModal.visible);
  return (
    <>
      <NavigationContainer>
        {isSwipeModalOpen && <SwipeModal />}
        {Platform.OS === 'android' && <NavBarSpacer />}
        <Snackbar />
        <OnBoardingModal />
      </NavigationContainer>
      <NotificationContainer />
      <ServicesContainer />
      <Toasts />
    </>
  );
};

export default RunningApp;
