import {getSocialName} from './socialName';

test.each([
  [{name: 'Анна', login: 'anna'}, 'Анна'],
  [{first_name: 'Анна-Мария 2', last_name: 'Соколова.'}, 'Анна-Мария  Соколова'],
  [{first_name: 'Анна'}, 'Анна'],
  [{login: 'anna7', email: 'a@b.example'}, 'anna7'],
  [{full_name: 'Ёлкина Анна'}, 'Ёлкина Анна'],
  [{email: 'anna.s@mail.example'}, 'annasmailexample'],
])('the profile %j gets the name "%s"', (profile, name) => {
  expect(getSocialName(profile)).toBe(name);
});
