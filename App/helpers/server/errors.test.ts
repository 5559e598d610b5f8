import {getErrorMessage, parseErrors, parseErrorsToString} from './errors';

test("the server's error messages are grouped by field, with the fields of a nested form under the form's name", () => {
  const errors = parseErrors([
    {field: 'paymentTypeId', message: 'Выберите оплату'},
    {field: 'email', message: ['Занят', 'Неверен']},
    {field: 'legalEntity[inn]', message: ['Неверный ИНН']},
    {field: 'legalEntity[name]', message: 'Нет названия'},
    {field: 'a[b][c]', message: 'x'},
    {field: 'form', message: 'Ошибка'},
    {field: 'form[city]', message: 'Нет города'},
    null,
  ]);
  expect(errors).toEqual({
    paymentTypeId: 'Выберите оплату',
    email: ['Занят', 'Неверен'],
    legalEntity: {inn: 'Неверный ИНН', name: 'Нет названия'},
    a: {b: 'x'},
    form: {city: 'Нет города'},
  });
  expect(parseErrorsToString(errors)).toBe(
    'paymentTypeId,email[0],email[1],legalEntity[inn],legalEntity[name],a[b],form[city]',
  );
});

test.each([undefined, null, 'Ошибка', {message: 'Ошибка'}])(
  'a response without a list of errors has no field errors: %p',
  answer => expect(parseErrors(answer)).toEqual({}),
);

test.each([
  ['the message of an error', new Error('Нет сети'), 'Нет сети'],
  ["an empty string if the message isn't a string", {message: {}}, ''],
  ['an empty string without an error', null, ''],
])('getErrorMessage returns %s', (_, error, message) =>
  expect(getErrorMessage(error)).toBe(message),
);
