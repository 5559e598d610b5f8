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

const define = <Props>(
  View: FunctionComponent<Props>,
  needs?: BlockType<Props>['needs'],
): BlockType<Props> => ({View, needs});

/** For components without state, which rows of a list can recycle. */
const defineStateless = <Props>(...type: Parameters<typeof define<Props>>): BlockType<Props> => ({
  ...define(...type),
  isStateless: true,
});

/** Block types of server-driven pages, with their components and required fields. */
export const Blocks = {
  ImageBlock: defineStateless(ImageBlock, ['uri', 'animation']),
  TemplateText: defineStateless(TemplateText, 'template'),
  Separator: defineStateless(Separator),
  Group: defineStateless(Group),
  OrderAddressBlock: defineStateless(OrderAddressBlock),
  RelatedItemsBlock: define(RecommendationsBlock),
  TextWithLabel: defineStateless(TextWithLabel),
  Item: defineStateless(Item),
  Input: define(InputBlock),
  PasswordInput: define(PasswordInputBlock),
  List: define(List, ['uri', 'components']),
  Notice: defineStateless(NoticeBlock),
  ContactInfoBlock: define(ContactInfoBlock),
  SwipeView: defineStateless(SwipeView, 'components'),
  PropertyLabel: defineStateless(PropertyLabelBlock, 'definitions'),
  Text: defineStateless(Text, 'value'),
  Button: defineStateless(ButtonBlock),
  SocialLogin: define(SocialLoginBlock),
  Icon: defineStateless(IconBlock, ['uri', 'uriDark', 'handlerProps']),
  Image: defineStateless(PictureBlock, ['imageUri', 'iconUri']),
  FileDownload: define(FileDownload, 'id'),
  UploadFile: define(UploadFile),
  BooleanRow: define(BooleanRowBlock, 'type'),
  ExpandableText: define(ExpandableTextBlock, 'text'),
  DropDownText: define(DropDownText, 'title'),
  FilterAndSortBar: define(FilterAndSortBarBlock, 'items'),
  Carousel: defineStateless(FastFiltersBlock, 'data'),
  CarouselBlock: define(BlockCarousel, 'components'),
  CarouselWithTemplate: define(CarouselWithTemplate, 'components'),
  RoundImages: defineStateless(RoundImages, 'images'),
  ModalActions: define(ModalActions, 'actions'),
  AddToCartButton: define(AddToCartButton, 'itemId'),
  AddToWaitingListButton: define(AddToWaitingListButton, 'itemId'),
  OrderQRCode: define(OrderQRCode),
} satisfies Record<string, BlockType<never>>;
