import {Separator} from 'App/components/ui/layout/Separator';
import type {FunctionComponent} from 'react';
import {AddToCartButton} from './AddToCartButton';
import {AddToWaitingListButton} from './AddToWaitingListButton';
import {BlockCarousel} from './BlockCarousel';
import {BooleanRowBlock} from './BooleanRowBlock';
import {ButtonBlock} from './ButtonBlock';
import type {BlockType} from './blockTypes';
import {CarouselWithTemplate} from './CarouselWithTemplate';
import {ContactInfoBlock} from './ContactInfoBlock';
import {DropDownText} from './DropDownText';
import {ExpandableTextBlock} from './ExpandableTextBlock';
import {FileDownload} from './FileDownload';
import {Group} from './Group';
import {IconBlock} from './IconBlock';
import {ImageBlock} from './ImageBlock';
import {Item} from './Item';
import {List} from './List';
import {ModalActions} from './ModalActions';
import {NoticeBlock} from './NoticeBlock';
import {OrderAddressBlock} from './OrderAddressBlock';
import {PictureBlock} from './PictureBlock';
import {PropertyLabelBlock} from './PropertyLabelBlock';
import {RecommendationsBlock} from './RecommendationsBlock';
import {RoundImages} from './RoundImages';
import {SwipeView} from './SwipeView';
import {TemplateText} from './TemplateText';
import {Text} from './Text';
import {TextWithLabel} from './TextWithLabel';
import {UploadFile} from './UploadFile';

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
  Icon: draw(IconBlock, ['uri', 'uriDark', 'handlerProps']),
  Image: draw(PictureBlock, ['imageUri', 'iconUri']),
  FileDownload: draw(FileDownload, 'id'),
  UploadFile: draw(UploadFile),
  BooleanRow: draw(BooleanRowBlock, 'type'),
  ExpandableText: draw(ExpandableTextBlock, 'text'),
  DropDownText: draw(DropDownText, 'title'),
  CarouselBlock: draw(BlockCarousel, 'components'),
  CarouselWithTemplate: draw(CarouselWithTemplate, 'components'),
  RoundImages: draw(RoundImages, 'images'),
  ModalActions: draw(ModalActions, 'actions'),
  AddToCartButton: draw(AddToCartButton, 'itemId'),
  AddToWaitingListButton: draw(AddToWaitingListButton, 'itemId'),
} satisfies Record<string, BlockType<never>>;
