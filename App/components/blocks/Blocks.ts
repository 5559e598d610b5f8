import {Separator} from 'App/components/ui/layout/Separator';
import type {FunctionComponent} from 'react';
import {ButtonBlock} from './ButtonBlock';
import type {BlockType} from './blockTypes';
import {ContactInfoBlock} from './ContactInfoBlock';
import {Group} from './Group';
import {ImageBlock} from './ImageBlock';
import {Item} from './Item';
import {List} from './List';
import {NoticeBlock} from './NoticeBlock';
import {OrderAddressBlock} from './OrderAddressBlock';
import {PropertyLabelBlock} from './PropertyLabelBlock';
import {RecommendationsBlock} from './RecommendationsBlock';
import {SwipeView} from './SwipeView';
import {TemplateText} from './TemplateText';
import {Text} from './Text';
import {TextWithLabel} from './TextWithLabel';

const draw = <Props>(
  View: FunctionComponent<Props>,
  needs?: BlockType<Props>['needs'],
): BlockType<Props> => ({View, needs});

/** For what holds no state. */
const drawPlain = <Props>(...type: Parameters<typeof draw<Props>>): BlockType<Props> => ({
  ...draw(...type),
  isRecycled: true,
});

/** The types of block that pages of the server are made of: what draws each, and what it can't do without. */
export const Blocks = {
  ImageBlock: drawPlain(ImageBlock, ['uri', 'animation']),
  TemplateText: drawPlain(TemplateText, 'template'),
  Separator: drawPlain(Separator),
  Group: drawPlain(Group),
  OrderAddressBlock: drawPlain(OrderAddressBlock),
  RelatedItemsBlock: draw(RecommendationsBlock),
  TextWithLabel: drawPlain(TextWithLabel),
  Item: drawPlain(Item),
  List: draw(List, ['uri', 'components']),
  Notice: drawPlain(NoticeBlock),
  ContactInfoBlock: draw(ContactInfoBlock),
  SwipeView: drawPlain(SwipeView, 'components'),
  PropertyLabel: drawPlain(PropertyLabelBlock, 'definitions'),
  Text: drawPlain(Text, 'value'),
  Button: drawPlain(ButtonBlock),
} satisfies Record<string, BlockType<never>>;
