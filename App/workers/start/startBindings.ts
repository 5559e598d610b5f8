import {onboardingActions} from 'App/store/onboarding';
import {startupActions} from 'App/store/startup';
import {stuffActions} from 'App/store/stuff';
import {every, latest, lazyWorkers} from 'App/workers/bindings';
import {retryInBackground} from 'App/workers/retryInBackground';
import {getManifest} from './manifest';
import {setSeenOnboarding} from './onboarding';
import {getInstallment, getPageText, getSocialNetworks, getTaxationSystem} from './referenceData';
import {startup, startupApplication} from './startup';

const later = lazyWorkers(() => import('App/workers/deferred'));

export const startBindings = [
  latest(startupActions.startupApplication, startupApplication),
  latest(startupActions.startup, startup),
  latest(stuffActions.getManifestRequest, getManifest),
  // Not bound in `deferred.ts`, because the user may return before that file has loaded.
  latest(stuffActions.appReturned, later('refreshAfterReturn')),
  latest(onboardingActions.showOnBoardingModal, setSeenOnboarding),

  // Don't cancel earlier requests, because two screens may load different pages at the same time.
  every(stuffActions.pageTextRequest, getPageText),
  latest(stuffActions.getInstallmentRequest, retryInBackground(getInstallment, {isAppWide: true})),
  latest(stuffActions.getSocialNetworksRequest, getSocialNetworks),
  latest(stuffActions.getTaxationSystem, getTaxationSystem),
];
