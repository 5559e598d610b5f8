import {checkNeedUpdated} from 'App/helpers/app/appUpdates';
import {appManifestSelector} from 'App/store/stuff';
import {useAppSelector} from './store';

/** Whether the app store has a newer version of the app, and the server has sent a link to it. */
export const useHasUpdate = () => {
  const {appLink, storeVersion} = useAppSelector(appManifestSelector) ?? {};
  return !!appLink && checkNeedUpdated(storeVersion);
};
