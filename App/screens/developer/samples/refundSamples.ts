import type {BlockRecord} from 'App/api/records/block';
import {Constants} from 'App/config/Constants';

type PersonType = 'individual' | 'entity';

const TEXT = {color: '#212121'};
const bold = (value: string, props?: object): BlockRecord => ({
  component: 'Text',
  props: {value, isBold: true, textStyle: {...TEXT, fontSize: 16, lineHeight: 24}, ...props},
});
const SMALL = {fontSize: 14, lineHeight: 20};

const input = (name: string, label: string | undefined, props: object): BlockRecord => ({
  component: 'Input',
  props: {id: `input-${name}`, name, label, blockStyle: {marginBottom: 16}, ...props},
});
const digits =
  (name: string, label: string, placeholder: string, maxLength: number) =>
  (personType?: PersonType, props?: object) =>
    input(name, label, {placeholder, maxLength, keyboardType: 'numeric', personType, ...props});

const INN = '0000000000';
const ACCOUNT = '00000000000000000000';
const ownInn = digits('inn', 'Ваш ИНН', INN, 12)('entity');
const bankInn = digits('inn', 'ИНН банка', INN, 12)('individual');
const sum = digits('sum', 'Сумма возврата (₽)', '0.00', 14)();
const account = digits('checking_account', 'Расчётный счёт', ACCOUNT, 20);
const correspondentAccount = digits(
  'correspondent_account',
  'Корреспондентский счёт банка',
  ACCOUNT,
  20,
)('entity', {editable: false});
const card = digits(
  'card_number',
  'Номер банковской карты',
  '0000 0000 0000 0000',
  24,
)('individual');
const person = [
  input('person_surname', 'Фамилия', {placeholder: 'Соколова', personType: 'individual'}),
  input('person_name', 'Имя', {placeholder: 'Анна', personType: 'individual'}),
  input('person_patronymic', 'Отчество', {placeholder: 'Игоревна', personType: 'individual'}),
];

/** The bank search fills in this field. */
const bik = (personType: PersonType) =>
  input('bik', 'БИК банка', {
    placeholder: '000000000',
    maxLength: 9,
    keyboardType: 'numeric',
    personType,
    editable: false,
    pointerEvents: 'none',
    handler: 'navigate',
    handlerProps: {
      navigateTo: 'DaDataSearch',
      navigateParams: {
        category: 'bank',
        actions: [{type: 'BANK_SUGGESTIONS_TO_REFUND_FORM', params: {nameType: personType}}],
      },
    },
  });

const addValue = (name: string, value: number | string) => ({
  action: 'ADD_VALUE_TO_REFUND_FORM',
  params: {name, value},
});

const toOtherOrganisation: BlockRecord = {
  component: 'Text',
  props: {
    value: 'Вернуть на другую организацию',
    isBold: false,
    textStyle: TEXT,
    textStyleDark: {color: '#1F84DB'},
    blockStyle: {marginBottom: 16},
    handler: 'navigate',
    handlerProps: {
      navigateTo: 'RefundForm',
      navigateParams: {
        uri: '/api/v4/app-refund/form/third-party/',
        store: {
          action: 'GET_REFUND_FORM_THIRD_PARTY',
          pathForList: 'order.refundFormThirdPartyComponent',
        },
      },
      callback: {successActions: [addValue('applicant_counterparty_id', 1001832779)]},
    },
  },
};

const save: BlockRecord = {
  component: 'BooleanRow',
  props: {
    type: 'switch',
    title: 'Сохранить мои данные',
    checked: true,
    handler: 'changeToggle',
    handlerProps: {type: 'refundForm'},
  },
};
const clear = (value: string): BlockRecord => ({
  component: 'Text',
  props: {value, textStyle: TEXT, handler: 'clearForm'},
});

const upload = (name: string): BlockRecord => ({
  component: 'UploadFile',
  props: {
    id: `input-${name}`,
    name,
    label: 'Загрузить скан',
    hint: '1 файл, формат PDF, JPG, PNG, до 2 Mb',
  },
});
const getRefundApplication = (color: string, handler: string, handlerProps: object) => [
  bold('Заявление на возврат'),
  bold('Скачать шаблон', {textStyle: {...SMALL, color}, handler, handlerProps}),
  upload('refund_application_file'),
];

export const refundThirdPartySample: {items: BlockRecord[]} = {
  items: [
    input('recipient_name', undefined, {placeholder: 'Получатель'}),
    ...getRefundApplication('Colors.taviBlue', 'download', {
      value: `${Constants.domainName}/share/3705.pdf`,
      type: 'pdf',
    }),
    bold('Подписанный акт сверки'),
    bold('Заказать', {
      textStyle: {...SMALL, color: 'Colors.taviBlue'},
      handler: 'navigate',
      handlerProps: {navigateTo: 'Reconciliation'},
    }),
    upload('act_of_reconciliation_file'),
  ],
};

export const refundForeignSample: {items: BlockRecord[]} = {
  items: [
    toOtherOrganisation,
    ...getRefundApplication('#1F84DB', 'link', {value: '/share/930.pdf'}),
  ],
};

export const refundMixedSample: {items: BlockRecord[]} = {
  items: [
    ownInn,
    sum,
    ...person,
    bankInn,
    bik('individual'),
    account('individual'),
    card,
    toOtherOrganisation,
    bold('Реквизиты вашего Юр. лица.'),
    bik('entity'),
    account('entity'),
    correspondentAccount,
    save,
    clear('Удалить данные моего счёта'),
  ],
};

export const refundEntitySample: {items: BlockRecord[]} = {
  items: [
    ownInn,
    sum,
    toOtherOrganisation,
    bik('entity'),
    account('entity'),
    correspondentAccount,
    save,
    clear('Удалить данные моего счёта'),
  ],
};

export const refundIndividualSample: {items: BlockRecord[]} = {
  items: [
    sum,
    ...person,
    toOtherOrganisation,
    bankInn,
    bik('individual'),
    account('individual'),
    card,
    save,
    clear('Удалить мои данные'),
  ],
};

export const passportScanSample: {items: BlockRecord[]} = {
  items: [
    {component: 'ScreenTitle', props: {title: 'Прикрепите личные данные'}},
    {
      component: 'Group',
      props: {
        blockStyle: {
          backgroundColor: '#F5F5F5',
          borderRadius: 4,
          padding: 16,
          marginBottom: 16,
        },
        blockStyleDark: {backgroundColor: '#3A3A3B'},
        components: [
          {
            component: 'ExpandableText',
            props: {
              text: 'Чтобы вернуть больше 15 000 рублей, нужен скан или фото первой страницы паспорта того, кто получит деньги.\n\nЭтого требует закон о противодействии отмыванию доходов, полученных преступным путём.',
              numberOfLines: 4,
              shouldHideMoreAfterPress: true,
              textStyle: {font: 'base14'},
              actionTextStyle: {font: 'bold14', marginTop: 8},
            },
          },
        ],
      },
    },
    {
      component: 'Text',
      props: {value: 'Скан первой страницы паспорта', textStyle: {font: 'bold16'}},
    },
    {
      ...upload('passport_file'),
      props: {...upload('passport_file').props, label: 'Загрузите скан'},
    },
  ],
};

/** Counterparty to select. A press opens the form at `uri` and runs the `successActions`. */
const counterparty = (name: string, inn: string, kind: string, successActions: object[]) => ({
  component: 'Group',
  props: {
    blockStyle: {margin: 16},
    handler: 'navigate',
    handlerProps: {
      navigateTo: 'RefundForm',
      navigateParams: {
        uri: `/api/v4/app-refund/form/${kind}/`,
        store: {action: 'GET_REFUND_FORM', pathForList: 'order.refundFormComponent'},
      },
      callback: {successActions},
    },
    components: [
      bold(name),
      {
        component: 'Text',
        props: {value: `ИНН: ${inn}`, textStyle: {...SMALL, ...TEXT, marginTop: 4}},
      },
    ],
  },
});
const setService = (value: string) => ({
  action: 'SET_REFUND_SERVICE_URL',
  params: {name: 'refund', value},
});

export const refundCounterpartiesSample: {items: BlockRecord[]} = {
  items: [
    {component: 'ScreenTitle', props: {title: 'С какого счёта будет возврат'}},
    {
      component: 'List',
      props: {
        uri: 'api/v4/app-refund/counterparties/list/',
        separatorComponent: {component: 'Separator', props: {blockStyle: {height: 0.5}}},
        components: [
          counterparty('Соколова Анна Игоревна', '660000000002', 'individual', [
            addValue('counterparty_id', 1001832780),
            setService(`${Constants.domainName}/sapi/refund/v1`),
          ]),
          counterparty('ООО «Ромашка»', '6600000001', 'foreign', [
            addValue('user_id', '1450217'),
            addValue('counterparty_id', '1001832779'),
            setService(`https://refund.${Constants.baseName}/create`),
          ]),
        ],
      },
    },
  ],
};
