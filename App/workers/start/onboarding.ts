import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Api} from 'App/api/Api';
import {getInstance} from 'App/navigation/navigationHandle';
import {onboardingActions} from 'App/store/onboarding';
import {put} from 'typed-redux-saga';

export function* setSeenOnboarding(
  _api: Api,
  {params}: ReturnType<typeof onboardingActions.showOnBoardingModal>,
) {
  if (!params) {
    return;
  }
  yield* put(onboardingActions.setSeenOnboardings({id: params.id, type: params.type}));
  if (params.id) {
    IvuAnalytics.curtainView(params.id, ['view'], getInstance()?.getCurrentRoute());
  }
}
