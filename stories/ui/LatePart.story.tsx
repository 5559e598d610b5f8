/*
 * Shows LatePart in its in-time and late states, both with one phone row inside. The dark exports
 * reuse the light functions and pass no dark flag.
 */
import {LatePart} from 'App/components/ui/layout/LatePart';
import {Row} from 'App/components/ui/layout/Row';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'LatePart', args: storyStyles.marginHorizontal} satisfies StoryFile;

/**
 * The double negation turns a count of 0 or undefined into false, which React skips, whereas a
 * bare 0 would be rendered as a child.
 */
const show = (isInTime: boolean, count?: number) => (
  <LatePart title="Все номера" isInTime={isInTime} count={count}>
    {!!count && <Row title="+7 (912) 345-67-80" />}
  </LatePart>
);

export const InTime = () => show(true, 1);
export const InTimeDark = InTime;
export const Late = () => show(false, 1);
export const LateDark = Late;
