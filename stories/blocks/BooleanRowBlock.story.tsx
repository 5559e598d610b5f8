/*
 * Shows a titled yes/no row as a switch and as a checkmark, with the same texts throughout.
 */
import {BooleanRowBlock} from 'App/components/blocks/form/BooleanRowBlock';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'BooleanRowBlock', args: storyStyles.paddingMedium} satisfies StoryFile;

const texts = {title: 'Сохранить мои данные', subtitle: 'Для следующего возврата'};

export const Switch = () => <BooleanRowBlock {...texts} type="switch" checked />;
export const Tick = () => (
  <BooleanRowBlock {...texts} type="checkmark" checked booleanComponentSize={24} />
);
/**
 * Leaving out checked gives the unticked state; a description is passed here in place of the size
 * set in Tick.
 */
export const WithoutTick = () => (
  <BooleanRowBlock {...texts} type="checkmark" description="Выбрать" />
);
export const Disabled = () => <BooleanRowBlock {...texts} type="switch" checked disabled />;
