import { Type } from 'typebox';
import { Refusal } from '../http/refusal.ts';
import type { Area } from '../http/routes.ts';
import { createTries } from '../http/tries.ts';
import { deleteAccount, receiptOfLogin } from './deletion.ts';

export const accountRoutes: Area = (route, services) => {
  const tryFor = createTries();

  route(
    'POST',
    '/account/delete',
    {
      // The login is over once the account is gone, but its answer may have been lost.
      access: 'optional',
      whenFull: true,
      body: Type.Object({
        confirm_text: Type.Literal('DELETE'),
        password: Type.Optional(Type.String()),
      }),
    },
    ({ user, body, address, request }) => {
      const given = () => receiptOfLogin(services, request.headers.authorization);
      if (user) {
        return tryFor(
          user.id,
          address,
          () => given() ?? deleteAccount(services, user, body.password),
        );
      }
      const receipt = given();
      if (!receipt) throw new Refusal(401, '登录已过期，请重新登录');
      return receipt;
    },
  );
};
