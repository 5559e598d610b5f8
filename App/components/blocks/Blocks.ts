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

/** The types of block that pages of the server are made of: what draws each, and what it can't do without. */
export const Blocks = {
  ImageBlock: draw(ImageBlock, ['uri', 'animation']),
  TemplateText: draw(TemplateText, 'template'),
  Separator: draw(Separator),
  Group: draw(Group),
  OrderAddressBlock: draw(OrderAddressBlock),
  RelatedItemsBlock: draw(RecommendationsBlock),
  TextWithLabel: draw(TextWithLabel),
  Item: draw(Item),
  List: draw(List, ['uri', 'components']),
  Notice: draw(NoticeBlock),
  ContactInfoBlock: draw(ContactInfoBlock),
  SwipeView: draw(SwipeView, 'components'),
  PropertyLabel: draw(PropertyLabelBlock, 'definitions'),
  Text: draw(Text, 'value'),
  Button: draw(ButtonBlock),
} satisfies Record<string, BlockType<never>>;
