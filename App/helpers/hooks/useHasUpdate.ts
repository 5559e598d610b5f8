import {checkNeedUpdated} from 'App/helpers/app/appUpdates';
import {appManifestSelector} from 'App/store/stuff';
import {useAppSelector} from './store';

export const useHasUpdate = () => {
  const {appLink, storeVersion} = useAppSelector(appManifestSelector) ?? {};
  return !!appLink && checkNeedUpdated(storeVersion);
};
