import {renderInApp} from 'App/components/renderInApp';
import {FText} from 'App/components/ui/text/FText';
import {userActions} from 'App/store/user';
import {startTestStore} from 'App/workers/testStore';
import {screen} from '@testing-library/react-native';
import {requireDeveloper, requireOrganizer, requireUser} from './requireRole';

const Page = () => <FText>Сама страница</FText>;

// `sees` lists what appears on a screen for users, for developers and for organisers.
test.each([
  {who: 'a guest', sees: ['Войти', 'Войти', 'Войти']},
  {
    who: 'a buyer',
    user: {active_jp_purchase: null},
    sees: ['Сама страница', /разработчиков/, /организаторов/],
  },
  {
    who: 'an organiser between two purchases',
    user: {jp_organizer_name: 'Ольга', jp_can_self_purchase: false},
    sees: ['Сама страница', /разработчиков/, 'Сама страница'],
  },
  {
    who: 'a developer',
    user: {is_mobile_developer: true},
    sees: ['Сама страница', 'Сама страница', /организаторов/],
  },
])('$who can open only the allowed screens', ({user, sees}) => {
  const {store} = startTestStore({});
  if (user) {
    store.dispatch(userActions.userSuccess({id: 1, ...user}));
  }
  [requireUser(Page), requireDeveloper(Page), requireOrganizer(Page)].forEach((Guarded, index) => {
    const {unmount} = renderInApp(<Guarded />, {store});
    screen.getByText(sees[index] as string);
    unmount();
  });
});
