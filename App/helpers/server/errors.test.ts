import {getErrorMessage, parseErrors, parseErrorsToString} from './errors';

test('groups messages by field, and those of a nested form under its name', () => {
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

test.each([undefined, null, 'Ошибка', {message: 'Ошибка'}])('finds no field errors in %p', answer =>
  expect(parseErrors(answer)).toEqual({}),
);

test.each([
  [new Error('Нет сети'), 'Нет сети'],
  [{message: {}}, ''],
  [null, ''],
])('the message of the error %p is %p', (error, message) =>
  expect(getErrorMessage(error)).toBe(message),
);
