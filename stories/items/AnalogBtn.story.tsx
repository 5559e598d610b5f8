/*
 * Shows AnalogBtn for one fixed item sid, first enabled and then disabled.
 */
import {AnalogBtn} from 'App/components/items/AnalogBtn';
import type {StoryFile} from '../helpers/story';

export default {title: 'AnalogBtn'} satisfies StoryFile;

export const Regular = () => <AnalogBtn itemSid={1234} />;
export const Disabled = () => <AnalogBtn itemSid={1234} disabled />;
