/*
 * Opens the same page behind each of the three guards, as a guest and as three kinds of user, and
 * checks which text appears. The account is put straight into a test store, from which the guards
 * read it.
 */
import {renderInApp} from 'App/components/renderInApp';
import {FText} from 'App/components/ui/text/FText';
import {userActions} from 'App/store/user';
import {startTestStore} from 'App/workers/testStore';
import {screen} from '@testing-library/react-native';
import {requireDeveloper, requireOrganizer, requireUser} from './requireRole';

const Page = () => <FText>Сама страница</FText>;

// `sees` contains the visible text of three screens: for signed-in users, for developers and for
// organisers.
test.each([
  {title: 'a guest has to sign in to open restricted screens', sees: ['Войти', 'Войти', 'Войти']},
  {
    title: 'a buyer can open neither developer nor organiser screens',
    user: {active_jp_purchase: null},
    sees: ['Сама страница', /разработчиков/, /организаторов/],
  },
  {
    title: 'an organiser can open organiser screens, even without an active joint purchase',
    user: {jp_organizer_name: 'Ольга', jp_can_self_purchase: false},
    sees: ['Сама страница', /разработчиков/, 'Сама страница'],
  },
  {
    title: 'a developer can open developer screens, but not organiser screens',
    user: {is_mobile_developer: true},
    sees: ['Сама страница', 'Сама страница', /организаторов/],
  },
])('$title', ({user, sees}) => {
  // A new store for each case starts without a user, which is what makes the first case a guest.
  const {store} = startTestStore({});
  if (user) {
    store.dispatch(userActions.userSuccess({id: 1, ...user}));
  }
  // The order of the guards must match the order of the texts in `sees`.
  [requireUser(Page), requireDeveloper(Page), requireOrganizer(Page)].forEach((Guarded, index) => {
    const {unmount} = renderInApp(<Guarded />, {store});
    // Throws if the text is absent, so no `expect` is needed. The cast affects only the types:
    // regular expressions still arrive as such and match part of a text.
    screen.getByText(sees[index] as string);
    // Without this, a guest's second screen would add another sign-in text, and `getByText` fails
    // on several matches.
    unmount();
  });
});
