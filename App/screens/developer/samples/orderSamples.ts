import type {BlockRecord} from 'App/api/records/block';
import {Constants} from 'App/config/Constants';
import {getAssetUri} from 'App/platform/pictures/getAssetUri';

const SITE = Constants.domainName;

// Images from the app's own files, because the selected server may not have them.
const pictures = {
  info: getAssetUri(require('App/Images/orders/info.svg'), 'raw'),
  more: getAssetUri(require('App/Images/orders/more.svg'), 'raw'),
  point: getAssetUri(require('App/Images/delivery/pickup.svg'), 'raw'),
  nothing: getAssetUri(require('App/Images/emptyCart.png'), 'drawable'),
  thanks: getAssetUri(require('App/Images/thanks.png'), 'drawable'),
};

const [T12, T14, T16, T20] = [
  [12, 16],
  [14, 20],
  [16, 24],
  [20, 28],
].map(([fontSize, lineHeight]) => ({fontSize, lineHeight}));

const text = (id: string, textStyle: object | undefined, props?: object): BlockRecord => ({
  component: 'Text',
  id,
  props: {textStyle, ...props},
});
const group = (components: BlockRecord[], blockStyle?: object, props?: object): BlockRecord => ({
  component: 'Group',
  props: {components, blockStyle, ...props},
});
const separator = (marginBottom = 0): BlockRecord => ({
  component: 'Separator',
  props: {blockStyle: {marginBottom}},
});

const rightColumn: BlockRecord[] = [
  {
    ...group(
      [
        text('price', T16, {isExtraBold: true, blockStyle: {width: '80%'}}),
        {
          component: 'Icon',
          id: 'iconMore',
          props: {
            uri: pictures.more,
            width: 24,
            height: 24,
            blockStyle: {position: 'absolute', top: 0, right: 0},
            withWish: true,
            handler: 'modal',
          },
        },
      ],
      {flexDirection: 'row'},
    ),
    id: 'priceContainer',
  },
  text('wholeSale', T14, {
    isBold: true,
    icon: {name: 'InfoCircle', params: {isSmall: true, color: '#9E9E9E'}},
    handler: 'modal',
  }),
  text('notInStock', {...T12, color: '#9E9E9E'}),
  text('title', T12, {isBold: true, numberOfLines: 2, blockStyle: {width: '80%'}}),
  ...['article', 'lastOrder', 'purchaseDate', 'lastOrderPrice', 'count', 'modifier'].map(id =>
    text(id, T12),
  ),
  {
    component: 'AddToCartButton',
    id: 'addToCartButton',
    props: {blockStyle: {marginHorizontal: 16, marginTop: 4}},
  },
];

const boughtItem: BlockRecord = {
  ...group(
    [
      {
        ...group(
          [
            {
              component: 'ImageBlock',
              id: 'itemImage',
              props: {
                hideBackground: false,
                blockStyle: {alignSelf: 'center', marginBottom: 4},
                imageStyle: {width: 120, height: 120, borderRadius: 2},
              },
            },
          ],
          {width: 120},
        ),
        id: 'leftColumnContainer',
      },
      {...group(rightColumn, {flex: 1, marginLeft: 12}), id: 'rightColumnContainer'},
    ],
    {flexDirection: 'row', paddingHorizontal: 16, paddingTop: 16, paddingBottom: 20},
    {handler: 'navigate'},
  ),
  id: 'goodOrdersContainer',
};

const nothingBought = group(
  [
    {
      component: 'ImageBlock',
      props: {
        uri: pictures.nothing,
        resizeMode: 'contain',
        hideBackground: true,
        imageStyle: {width: 164, height: 164},
      },
    },
    {
      component: 'Text',
      props: {
        value: 'Здесь пока ничего нет',
        isBold: true,
        textStyle: {...T20, textAlign: 'center'},
      },
    },
    {
      component: 'Text',
      props: {
        value: 'Когда вы закажете первый товар, тут появится информация о нем.',
        textStyle: {...T16, textAlign: 'center'},
      },
    },
    {
      component: 'Button',
      props: {
        type: 'primaryS',
        title: 'Перейти к покупкам',
        handler: 'navigate',
        handlerProps: {navigateTo: 'Catalog', navigateParams: {tabName: 'TabCatalog'}},
      },
    },
    {component: 'RelatedItemsBlock', props: {title: 'Рекомендуем', type: 3}},
  ],
  {alignItems: 'center', marginTop: 48},
  {isScroll: true, tabletStyle: {marginHorizontal: 32}},
);

export const goodsOrdersSample: {items: BlockRecord[]} = {
  items: [
    {
      component: 'List',
      props: {
        id: 'GoodsOrdersList',
        uri: `${SITE}/api/v4/app-goods-orders-history/items/`,
        sortType: 'GoodsOrdersHistory',
        keyboardShouldPersistTaps: 'always',
        stickyHeaderIndices: [0],
        headerComponent: {
          component: 'FilterAndSortBar',
          props: {items: [{type: 'sortList'}], blockStyle: {marginTop: 14, marginBottom: 0}},
        },
        separatorComponent: separator(),
        componentTemplate: boughtItem,
        emptyComponent: nothingBought,
      },
    },
  ],
};

/** Text in which the `variable` replaces its placeholder, such as {order_id}. */
const template = (
  words: string,
  variable: Record<string, unknown>,
  props?: object,
): BlockRecord => ({
  component: 'TemplateText',
  props: {template: words, variables: [variable], blockStyle: {marginBottom: 16}, ...props},
});
const fact = (label: string, value: string, props?: object): BlockRecord => ({
  component: 'TextWithLabel',
  props: {label, value, blockStyle: {marginBottom: 16}, ...props},
});
const BETWEEN = {
  marginBottom: 16,
  flexDirection: 'row',
  justifyContent: 'space-between',
  alignItems: 'center',
};
const bonuses = (title: string, amount: string, color: string) =>
  group(
    [
      {component: 'Text', props: {value: title, textStyle: {font: 'base16'}}},
      {
        component: 'Text',
        props: {
          value: amount,
          textStyle: {font: 'extraBold14', color},
          textStyleDark: {color},
        },
      },
    ],
    BETWEEN,
  );

const ORDER = 283386186;
const ADDRESS = 'Екатеринбург, ул. Садовая, 3';
const POINT = 'Пункт выдачи Тавимарт';

export const orderDoneSample: {items: BlockRecord[]} = {
  items: [
    {component: 'ScreenTitle', props: {title: 'Ваш заказ оформлен'}},
    {
      component: 'ImageBlock',
      props: {
        uri: pictures.thanks,
        resizeMode: 'contain',
        hideBackground: true,
        blockStyle: {alignSelf: 'center'},
        imageStyle: {width: 279, height: 279},
      },
    },
    template(
      'Заказ {order_id} оформлен',
      {
        name: 'order_id',
        value: String(ORDER),
        type: 'navigation',
        style: {...T20, fontWeight: '500'},
        navigateTo: 'OrderInfo',
        navigateParams: {orderID: ORDER, title: `Заказ № ${ORDER}`, tabName: 'TabProfile'},
      },
      {isBold: true, textStyle: T20},
    ),
    template(
      'Отслеживайте статус заказа у себя в {profile} или через почту. Мы свяжемся с вами, если для отправки заказа потребуется дополнительная информация.',
      {
        name: 'profile',
        value: 'профиле',
        type: 'navigation',
        navigateTo: 'TabProfile',
        navigateParams: {tabName: 'TabProfile'},
      },
    ),
    template('{order_history_link}', {
      name: 'order_history_link',
      value: 'В «Мои заказы»',
      type: 'navigation',
      navigateTo: 'OrderHistory',
      navigateParams: {tabName: 'TabProfile', isNeedUpdate: true},
    }),
    template('{how_to_get}', {
      name: 'how_to_get',
      value: 'Как получить товар?',
      type: 'link',
      link: '/info/poluchenie_tovara/',
      queryParams: {campaign: 'from_order_done'},
    }),
    separator(32),
    {
      component: 'TextWithLabel',
      props: {
        value: 'Информация о заказе',
        isValueBold: true,
        textStyle: T20,
        blockStyle: {marginBottom: 16},
      },
    },
    group([
      fact('Получатель', 'Соколова Анна'),
      group(
        [
          fact('Получение', '12 января, вторник', {blockStyle: {width: '90%'}}),
          {
            component: 'Calendar',
            props: {
              title: `Заказ № ${ORDER}`,
              note: POINT,
              location: ADDRESS,
              start_date: '2027-01-12 10:00:00',
              end_date: '2027-01-12 20:00:00',
              uri: `${SITE}/orders/${ORDER}/`,
            },
          },
        ],
        BETWEEN,
      ),
      fact('Оплата', 'При получении наличными'),
      fact('Способ получения', POINT),
    ]),
    {
      component: 'OrderAddressBlock',
      props: {
        label: 'Пункт выдачи заказов',
        value: ADDRESS,
        uri: pictures.point,
        workTime: 'Ежедневно с 10:00 до 20:00',
        phone: '+7 912 000-00-00',
      },
    },
    group(
      [
        fact('Итого к оплате', '1 250 ₽', {textStyle: {fontWeight: '500'}}),
        bonuses('Списано бонусов', '-50', '#FB3A2F'),
        bonuses('Начислено бонусами', '+12', '#D5A43B'),
      ],
      {marginBottom: 40},
    ),
    {
      component: 'ImageBlock',
      props: {
        uri: '',
        link: '',
        useFullWidth: true,
        marginImage: 32,
        resizeMode: 'contain',
        id: null,
        placeId: null,
        imageStyle: {height: 379},
      },
    },
    separator(8),
    {
      component: 'RelatedItemsBlock',
      props: {title: 'Товары специально для вас', type: -1, navigateDispatch: true},
    },
  ],
};

export const notInOrderSample: {items: BlockRecord[]} = {
  items: [
    {component: 'ScreenTitle', props: {title: 'Не вошло в заказ', subtitle: '2 товара'}},
    {
      component: 'Notice',
      props: {
        text: 'К сожалению, эти товары не вошли в заказ, так как всё уже раскупили. Не волнуйтесь, они не включены в стоимость заказа.',
        iconUri: pictures.info,
        iconStyle: {marginRight: 12},
        blockStyle: {
          flexDirection: 'row',
          padding: 16,
          borderRadius: 4,
          backgroundColor: '#F5F5F5',
        },
        textStyle: {...T14, color: '#212121'},
      },
    },
    {
      component: 'List',
      props: {
        id: 'OrderItemsInterest',
        uri: `${SITE}/api/v4/app-order-interest/${ORDER}/items/`,
        separatorComponent: separator(),
        componentTemplate: {
          ...group(
            [
              {
                component: 'ImageBlock',
                id: 'image',
                props: {imageStyle: {width: 112, height: 112, borderRadius: 2}},
              },
              {
                ...group(
                  [
                    text('title', T12, {numberOfLines: 2}),
                    text('article', T12),
                    text('count', T14, {isBold: true}),
                    text('price', T14, {isBold: true}),
                    text(
                      'similar',
                      {font: 'bold14', marginTop: 8},
                      {
                        value: 'Смотреть аналоги',
                        handler: 'navigate',
                      },
                    ),
                  ],
                  {flex: 1, marginLeft: 16},
                ),
                id: 'propertyContainer',
              },
            ],
            {
              flexDirection: 'row',
              alignItems: 'center',
              padding: 16,
              backgroundColor: 'Colors.white',
            },
            {handler: 'navigate'},
          ),
          id: 'itemContainer',
        },
      },
    },
  ],
};
