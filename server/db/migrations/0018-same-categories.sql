ALTER TABLE categories ADD COLUMN became INTEGER; -- the one of another family that its entries move to
