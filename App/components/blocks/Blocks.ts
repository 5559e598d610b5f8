import {SocialLoginBlock} from 'App/components/auth/SocialLoginBlock';
import {FastFiltersBlock} from 'App/components/filters/FastFiltersBlock';
import {FilterAndSortBarBlock} from 'App/components/filters/FilterAndSortBarBlock';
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
import {InputBlock} from './InputBlock';
import {Item} from './Item';
import {List} from './List';
import {ModalActions} from './ModalActions';
import {NoticeBlock} from './NoticeBlock';
import {OrderAddressBlock} from './OrderAddressBlock';
import {OrderQRCode} from './OrderQRCode';
import {PasswordInputBlock} from './PasswordInputBlock';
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
  Input: draw(InputBlock),
  PasswordInput: draw(PasswordInputBlock),
  List: draw(List, ['uri', 'components']),
  Notice: drawPlain(NoticeBlock),
  ContactInfoBlock: draw(ContactInfoBlock),
  SwipeView: drawPlain(SwipeView, 'components'),
  PropertyLabel: drawPlain(PropertyLabelBlock, 'definitions'),
  Text: drawPlain(Text, 'value'),
  Button: drawPlain(ButtonBlock),
  SocialLogin: draw(SocialLoginBlock),
  Icon: drawPlain(IconBlock, ['uri', 'uriDark', 'handlerProps']),
  Image: drawPlain(PictureBlock, ['imageUri', 'iconUri']),
  FileDownload: draw(FileDownload, 'id'),
  UploadFile: draw(UploadFile),
  BooleanRow: draw(BooleanRowBlock, 'type'),
  ExpandableText: draw(ExpandableTextBlock, 'text'),
  DropDownText: draw(DropDownText, 'title'),
  FilterAndSortBar: draw(FilterAndSortBarBlock, 'items'),
  Carousel: drawPlain(FastFiltersBlock, 'data'),
  CarouselBlock: draw(BlockCarousel, 'components'),
  CarouselWithTemplate: draw(CarouselWithTemplate, 'components'),
  RoundImages: drawPlain(RoundImages, 'images'),
  ModalActions: draw(ModalActions, 'actions'),
  AddToCartButton: draw(AddToCartButton, 'itemId'),
  AddToWaitingListButton: draw(AddToWaitingListButton, 'itemId'),
  OrderQRCode: draw(OrderQRCode, 'orderID'),
} satisfies Record<string, BlockType<never>>;
