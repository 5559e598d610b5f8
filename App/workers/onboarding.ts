import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Api} from 'App/api/Api';
import {getInstance} from 'App/navigation/navigationHandle';
import {onboardingActions} from 'App/store/onboarding';
import {put} from 'typed-redux-saga';

/** What has been shown once counts as seen. */
export function* setSeenOnboarding(
  _api: Api,
  {params}: ReturnType<typeof onboardingActions.showOnBoardingModal>,
) {
  if (params) {
    yield* put(onboardingActions.setSeenOnboardings(params));
  }
  if (params?.id) {
    IvuAnalytics.curtainView(params.id, ['view'], getInstance()?.getCurrentRoute());
  }
}
