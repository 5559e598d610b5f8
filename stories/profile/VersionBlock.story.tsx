/*
 * Renders VersionBlock without props; the app link comes from appManifest in the mock store.
 */
import {VersionBlock} from 'App/components/profile/VersionBlock';
import {withStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';

export default {
  title: 'VersionBlock',
  decorators: withStore({stuff: {appManifest: {appLink: 'https://tavimart.ru/app/'}}}),
} satisfies StoryFile;

export const Regular = () => <VersionBlock />;
export const RegularDark = Regular;
