/*
 * Shows the square and round chips in four states: regular, selected, disabled, and selected and
 * disabled at once. They share one title and item, so the differences come from the flags and, in
 * `RegularSquare`, from an extra style.
 */
import {Chips} from 'App/components/ui/buttons/Chips';
import {Constants} from 'App/config/Constants';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'Chips', args: storyStyles.itemPropertyLabel} satisfies StoryFile;

const chip = {title: 'test', item: Constants.object};

export const RegularSquare = () => (
  <Chips {...chip} type="square" style={storyStyles.negativeFlex} />
);
export const SelectedSquare = () => <Chips {...chip} type="square" isSelected />;
export const DisabledSquare = () => <Chips {...chip} type="square" isDisabled />;
/**
 * The two flags are independent props, so their combination needs a variant of its own.
 */
export const SelectedDisabledSquare = () => <Chips {...chip} type="square" isSelected isDisabled />;
export const RegularRound = () => <Chips {...chip} type="round" />;
export const SelectedRound = () => <Chips {...chip} type="round" isSelected />;
export const DisabledRound = () => <Chips {...chip} type="round" isDisabled />;
export const SelectedDisabledRound = () => <Chips {...chip} type="round" isSelected isDisabled />;
