import {Separator} from 'App/components/ui/layout/Separator';
import type {FunctionComponent} from 'react';
import {ButtonBlock} from './ButtonBlock';
import type {BlockType} from './blockTypes';
import {Group} from './Group';
import {Text} from './Text';

const draw = <Props>(
  View: FunctionComponent<Props>,
  needs?: BlockType<Props>['needs'],
): BlockType<Props> => ({View, needs});

/** The types of block that pages of the server are made of: what draws each, and what it can't do without. */
export const Blocks = {
  Separator: draw(Separator),
  Group: draw(Group),
  Text: draw(Text, 'value'),
  Button: draw(ButtonBlock),
} satisfies Record<string, BlockType<never>>;
