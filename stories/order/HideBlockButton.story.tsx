/*
 * Shows the button for both values of showOnlySelectType; the press handler does nothing, so the
 * state stays as given.
 */
import {HideBlockButton} from 'App/screens/order/steps/delivery/HideBlockButton';
import {noop} from '../helpers/action';
import type {StoryFile} from '../helpers/story';

export default {title: 'HideBlockButton'} satisfies StoryFile;

export const Regular = () => <HideBlockButton showOnlySelectType onPress={noop} />;
export const WithAllOptions = () => <HideBlockButton showOnlySelectType={false} onPress={noop} />;
