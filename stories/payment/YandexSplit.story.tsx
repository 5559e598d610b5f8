/*
 * Shows YandexSplit, which gets nothing but the sum to split.
 */
import {YandexSplit} from 'App/components/payment/splits/YandexSplit';
import type {StoryFile} from '../helpers/story';

export default {title: 'YandexSplit'} satisfies StoryFile;

export const Regular = () => <YandexSplit sum={123456} />;
export const Dark = Regular;
