import {getSocialName} from './socialName';

test.each([
  ['the name in the profile', {name: 'Анна', login: 'anna'}, 'Анна'],
  [
    'the first and last name without digits and dots',
    {first_name: 'Анна-Мария 2', last_name: 'Соколова.'},
    'Анна-Мария  Соколова',
  ],
  ['the first name if there is no last name', {first_name: 'Анна'}, 'Анна'],
  ['the login if there is no name', {login: 'anna7', email: 'a@b.example'}, 'anna7'],
  [
    'the letters of `full_name` if there is no other name and no login',
    {full_name: 'Ёлкина Анна'},
    'Ёлкина Анна',
  ],
  [
    'the letters of the email address if there is no name and no login',
    {email: 'anna.s@mail.example'},
    'annasmailexample',
  ],
])('after a social sign-in, the suggested user name is %s', (_, profile, name) => {
  expect(getSocialName(profile)).toBe(name);
});
