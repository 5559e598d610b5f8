import {SocialLoginBlock} from 'App/components/auth/SocialLoginBlock';
import {BooleanRowBlock} from 'App/components/blocks/form/BooleanRowBlock';
import {ButtonBlock} from 'App/components/blocks/form/ButtonBlock';
import {InputBlock} from 'App/components/blocks/form/InputBlock';
import {PasswordInputBlock} from 'App/components/blocks/form/PasswordInputBlock';
import {UploadFile} from 'App/components/blocks/form/UploadFile';
import {AddToCartButton} from 'App/components/blocks/items/AddToCartButton';
import {AddToWaitingListButton} from 'App/components/blocks/items/AddToWaitingListButton';
import {Item} from 'App/components/blocks/items/Item';
import {ModalActions} from 'App/components/blocks/items/ModalActions';
import {PropertyLabelBlock} from 'App/components/blocks/items/PropertyLabelBlock';
import {RecommendationsBlock} from 'App/components/blocks/items/RecommendationsBlock';
import {BlockCarousel} from 'App/components/blocks/layout/BlockCarousel';
import {CarouselWithTemplate} from 'App/components/blocks/layout/CarouselWithTemplate';
import {Group} from 'App/components/blocks/layout/Group';
import {SwipeView} from 'App/components/blocks/layout/SwipeView';
import {List} from 'App/components/blocks/list/List';
import {ContactInfoBlock} from 'App/components/blocks/order/ContactInfoBlock';
import {FileDownload} from 'App/components/blocks/order/FileDownload';
import {OrderAddressBlock} from 'App/components/blocks/order/OrderAddressBlock';
import {OrderQRCode} from 'App/components/blocks/order/OrderQRCode';
import {IconBlock} from 'App/components/blocks/pictures/IconBlock';
import {ImageBlock} from 'App/components/blocks/pictures/ImageBlock';
import {PictureBlock} from 'App/components/blocks/pictures/PictureBlock';
import {RoundImages} from 'App/components/blocks/pictures/RoundImages';
import {DropDownText} from 'App/components/blocks/texts/DropDownText';
import {ExpandableTextBlock} from 'App/components/blocks/texts/ExpandableTextBlock';
import {NoticeBlock} from 'App/components/blocks/texts/NoticeBlock';
import {TemplateText} from 'App/components/blocks/texts/TemplateText';
import {Text} from 'App/components/blocks/texts/Text';
import {TextWithLabel} from 'App/components/blocks/texts/TextWithLabel';
import {FastFiltersBlock} from 'App/components/filters/bar/FastFiltersBlock';
import {FilterAndSortBarBlock} from 'App/components/filters/bar/FilterAndSortBarBlock';
import {Separator} from 'App/components/ui/layout/Separator';
import type {FunctionComponent} from 'react';
import type {BlockType} from './blockTypes';

const draw = <Props>(
  View: FunctionComponent<Props>,
  needs?: BlockType<Props>['needs'],
): BlockType<Props> => ({View, needs});

/** For components without state. */
const drawPlain = <Props>(...type: Parameters<typeof draw<Props>>): BlockType<Props> => ({
  ...draw(...type),
  isRecycled: true,
});

/** Block types of server-driven pages, with their components and required fields. */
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
  OrderQRCode: draw(OrderQRCode),
} satisfies Record<string, BlockType<never>>;
